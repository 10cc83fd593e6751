import { expect, test } from 'vitest'
import { search } from './search'

const posts = [
  { name: '柯基减肥操', texts: ['每天散步', '柯基'] },
  { name: '猫咪换粮七天对照表', texts: ['从一成新粮开始'] },
  { name: '狗怕打雷，你先别紧张', texts: ['窗帘拉上'] },
  { name: '边牧学会了开门', texts: ['聪明过头'] },
]

test.each([
  ['', [0, 1, 2, 3]],
  ['控重 ', [0]],
  [' 猫猫  换粮', [1]],
  ['小猫怎么换粮', [1]],
  ['怕打雷怎么办', [2]],
  ['狗狗', [0, 2, 3]],
  ['柯基', [0]],
  ['边境牧羊犬', [3]],
  ['柯基突然掉毛', []],
  ['给柯基减肥和洗澡', [0]],
  ['毛球小馆', []],
  ['火箭', []],
])('"%s" is looked for as people mean it', (said, found) => {
  expect(search(posts, said, (post) => post)).toEqual(found.map((place) => posts[place]))
})
