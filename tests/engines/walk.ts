import { expect } from 'vitest'
import { dateFields } from '../../src/common/dates'
import { loseFiles } from '../roads/server'
import type { Engine } from './engine'
import { takePhone } from './phone'

/** What most people do in their first days, from the sign-in to a parcel on its way. */
export async function walk(engine: Engine) {
  const { tap, type, see, seeCover, complaints } = await takePhone(engine)
  const bringBack = loseFiles(/settings/)
  // The splash goes by itself.
  await tap('同意并继续')
  await tap('其他方式登录')
  await tap('手机号登录')
  await type('请输入您的手机号', '13800000006')
  await tap('获取验证码')
  await type('请输入验证码', '123456')
  await tap('注册即代表同意')
  await tap('登录')

  for (const next of ['宠界服务', 'Mine', '线上商店', '园区']) {
    // Each tab explains itself the first time.
    await see('下一步')
    await tap('跳过')
    await tap(next)
  }

  // The browsers remember a lost script in different ways.
  await tap('Mine')
  await tap('设置')
  await see('页面没有打开')
  bringBack()
  await tap('重试')
  await see('账号与安全')
  await tap('返回')
  await tap('线上商店')
  await tap('园区')

  await tap('发布')
  await tap(/^发Show/)
  await type('添加标题会获得更多曝光～', '豆豆游泳')
  await type('分享你的养宠生活，记录和ta的点滴', '它学会了')
  await tap('添加图片')
  await tap('发布')
  await see('刚刚 豆豆游泳 它学会了')
  await tap('发布')
  await tap(/^发Show/)
  await type('添加标题会获得更多曝光～', '豆豆跑步')
  await type('分享你的养宠生活，记录和ta的点滴', '它跑不停')
  await tap('添加视频')
  await tap('发布')
  await see('刚刚 豆豆跑步 它跑不停')
  await seeCover()

  await tap('豆豆的铲屎官')
  await tap('私聊')
  const hours = [0, 60_000].map((ms) => dateFields(new Date(Date.now() + ms)).hour)
  await type('发送消息', '晒着呢，情绪稳定\n')
  await see(new RegExp(`(?<!\\d)(${hours.join('|')}):\\d\\d 晒着呢，情绪稳定`))
  await tap('返回')
  await tap('返回')

  await tap('线上商店')
  await type('搜索你想要的', '风干鸭肉条\n')
  await tap(/松果 风干鸭肉条/)
  await tap('立即购买')
  await see('选择数量')
  await tap('立即购买')
  await tap('确认兑换')
  await tap('确定')
  await tap('确认支付')
  await tap('确认付款')
  await see('付款成功')
  expect(await complaints()).toEqual([])

  // Safari's key skips what a page has added to the history by itself.
  await engine.open('about:blank')
  const byLink = await takePhone(engine, '#/pages_mine/userInfo/userInfo_write')
  await byLink.type(/^请填写个人简介/, '爱拍照')
  await engine.back()
  await byLink.see('还没有提交')
}
