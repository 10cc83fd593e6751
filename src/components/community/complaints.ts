/** What people complain about, in the order of every menu. The last one is told in the person's own words. */
export const complaintReasons = [
  '违法、诈骗',
  '色情低俗',
  '广告、假货',
  '虚假不实',
  '冒充他人',
  '谩骂攻击',
  '青少年不宜',
  '其他',
]
export const otherReason = complaintReasons.length - 1
