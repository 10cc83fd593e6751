/*
 * Starts the app at one written-out link per test and waits for a text expected on the page it
 * leads to, which ties paths and query names to the pages that read them.
 */
import { test } from 'vitest'
import type { Route } from '@/platform/navigation/route'
import { openApp } from '@tests/kit'

// Addresses stand here in full instead of coming from `pages`: built there, they would change
// along with a renamed path or query key, and the test would still pass while links already sent
// stopped working.
test.each<[Route, string]>([
  ['/pages/share/sharearticles/sharearticles?id=5196', '两小时后的阿布'],
  ['/pages_mine/article/article?id=8003&type=1', '猫能听懂自己的名字'],
  ['/pages_mine/article/article?type=0&index=0&id=8001', '设立宠物友好区'],
  ['/pages/salon/pet_Atlas/atlas_article/atlas_article?id=8108', '威尔士柯基犬'],
  ['/pages/salon/StudyMain/StudyMain?mainId=8080', '兔子的门牙'],
  ['/pages/salon/zoo_info/zoo_info?id=301', '柯基短腿俱乐部'],
  ['/pages/mine/Other_users/Other_users?id=1002', '三花大王'],
  ['/pages/dropService/store_detail/store_detail?id=1', '泡泡宠物生活馆'],
  ['/pages/dropService/subscribe/subscribe?id=1111113&isWednesday=2&list=2', '宠物洁齿'],
  ['/pages/dropService/onShare/onShare?userId=1002', '为好友助力'],
  ['/pages/shopping/product/product?id=601&isWednesday=2&list=2', '已兑换'],
  ['/pages/shopping/product/product?id=2001&isWednesday=2&list=3', '已换购'],
  ['/pages/shopping/collocation/collocation?id=3001', '搭配价'],
  ['/pages/shopping/goods_spell/goods_spell?id=4001&activeType=0&userCheck=null', '立即拼单'],
])('a link that people have shared keeps opening its page: %s', async (link, shown) => {
  const app = await openApp(link)
  await app.see(shown)
})
