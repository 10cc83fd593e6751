/** What can be reported, in the order of every report menu. The last one is told in the person's own words. */
export const reportReasons = [
  '违法、诈骗',
  '色情低俗',
  '广告、假货',
  '虚假不实',
  '冒充他人',
  '谩骂攻击',
  '青少年不宜',
  '其他',
]
export const otherReason = reportReasons.length - 1
