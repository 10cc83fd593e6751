import { expect } from 'vitest'
import { type Phone, tapOn } from './hands'

/** What several roads have in common. */

declare global {
  interface Window {
    /** It records what is said. */
    listens?: boolean
  }
}

/** Comes in without an account, and closes what explains the first tab. */
export async function enterAsGuest(phone: Phone) {
  // The splash goes by itself.
  await phone.tap('同意并继续')
  await phone.tap('跳过')
  await phone.dialog('新手引导').tap('跳过')
}

/** From the first page to the tabs, by the code of an SMS. */
export async function signIn(phone: Phone, number: string) {
  await phone.tap('其他方式登录')
  await phone.tap('手机号登录')
  await phone.type('请输入您的手机号', number)
  await phone.tap('获取验证码')
  await phone.type('请输入验证码', '123456')
  // The box itself is too small to be hit.
  await phone.page.getByText('注册即代表同意').click()
  await phone.tap('登录')
  await phone.see('宠界服务')
}

/** Gives this person a pet, as its form sends it. */
export const addPet = (
  phone: Phone,
  told: { name: string; petType: string; typeName: string; birthTime: string; weight: number },
) =>
  phone.ask('/appPet/editMyPet', {
    gender: 1,
    goHomeTime: '',
    sterilization: 1,
    status: 1,
    headUrl: '',
    createBy: null,
    createTime: '',
    updateBy: null,
    updateTime: '',
    version: 1,
    remarks: '',
    insectTime: '',
    vaccineTime: '',
    isInsect: 1,
    isVaccine: 1,
    species: null,
    delFlag: 1,
    ...told,
  })

/** From the service tab to a free hour in a store, for a trim. */
export async function chooseTrim(phone: Phone) {
  await phone.open('/pages/dropService/dropService')
  await phone.tap(/^城市/)
  await phone.tap('杭州')
  await phone.tap('宠物洗护')
  await phone.tap(/^泡泡宠物生活馆/)
  await chooseTrimHour(phone)
}

/** The same from the page of a store. */
export async function chooseTrimHour(phone: Phone) {
  const { page } = phone
  await phone.tap('立即预约造型修剪')
  await tapOn(page.getByRole('tab', { name: /月\d+日/ }).nth(1))
  // All half hours look free until the answer of this day arrives. The store is never open this late.
  await page.getByRole('button', { name: '23:30', disabled: true }).waitFor()
  await tapOn(page.locator('button:enabled', { hasText: /^1\d:\d0$/ }).first())
  await phone.tap('确认预约时间')
}

/**
 * From the form of a bath at home through the choice of the channel. `pay` names the button that leads there: it differs
 * where nothing is left to pay.
 */
export async function bookBath(phone: Phone, pet: RegExp, pay = '去支付') {
  await phone.tap(pet)
  await phone.tap('选择服务时间')
  await phone.tap('11:00')
  await phone.tap('确认提交')
  await phone.tap('我已阅读并同意')
  await phone.tap('确认预约')
  await phone.tap(pay)
  await phone.tap('确认支付')
}

export async function addToCart(phone: Phone, goodsId: number) {
  await phone.open(`/pages/shopping/product/product?id=${goodsId}&isWednesday=2&list=2`)
  await phone.tap('加入粮仓')
  await phone.dialog().tap('加入粮仓')
  await phone.hear('已加入粮仓')
}

/** Places the order that the checkout shows, and pays for it. */
export async function payForGoods(phone: Phone) {
  await phone.tap('确认兑换')
  await phone.tap('确定')
  await phone.tap('确认支付')
  await phone.tap('确认付款')
  await phone.see('付款成功')
}

/** The code that a buyer's phone shows for his package. */
export const readVoucher = async ({ page }: Phone) =>
  (await page.getByText(/^(\d ?){4}$/).innerText()).replaceAll(' ', '')

/** Takes a buyer's voucher. The second time it is refused. */
export async function redeemOnce(doctor: Phone, code: string) {
  await doctor.type('核销码', code)
  await doctor.tap('核销')
  await doctor.tap('确认核销')
  await doctor.hear('核销成功')
  await doctor.tap('核销')
  await doctor.hear('该核销码已被使用')
}

/** Says something in a chat, as soon as the phone listens: a busy machine needs some time for its microphone. */
export async function talk({ page, tap }: Phone) {
  await page.evaluate(() => {
    const { start } = MediaRecorder.prototype
    MediaRecorder.prototype.start = function () {
      start.call(this)
      window.listens = true
    }
  })
  await tap('说话')
  await page.getByRole('button', { name: '按住 说话' }).hover()
  await page.mouse.down()
  await page.waitForFunction(() => window.listens)
  await page.waitForTimeout(1500)
  await page.mouse.up()
}

/** Waits until the latest picture in a chat is drawn. */
export async function seePicture({ page }: Phone) {
  const picture = page.getByRole('log').getByRole('button', { name: '查看图片' }).last().locator('img')
  await expect.poll(() => picture.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBeGreaterThan(0)
}
