/** Families that belong together, by the positions of their people: who asked, whom, and what the friend's pet is to him. */
export const demoBonds: [from: number, to: number, call: string][] = [
  [0, 2, '豆豆的好哥们'],
  [0, 3, '豆豆的饭搭子'],
  [0, 8, '豆豆的表姐'],
  [0, 9, '豆豆的爷爷'],
  [0, 11, '豆豆的老师'],
  ...[2, 3, 5, 6, 7, 8, 9, 10, 11, 12].map((to): [number, number, string] => [1, to, '大王的臣民']),
]

/** Who waits for an answer: from whom, to whom, and what the friend's pet would be. */
export const demoRequests: [from: number, to: number, relation: string][] = [
  [1, 0, '大王的干弟弟'],
  [12, 0, '二筒的师父'],
]
