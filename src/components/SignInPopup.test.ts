/*
 * Signs in through the popup with a prepared WeChat profile, with `/user/register` once refusing
 * and once accepting, and checks that only acceptance leaves a token in `storage` and a word of
 * success.
 */
import { expect, test } from 'vitest'
import { defineComponent, h, onMounted, ref } from 'vue'
import { storage } from '@/common/storage'
import { weixinProfile } from '@/platform/signInProviders'
import { openComponent } from '@tests/kit'
import SignInPopup from './SignInPopup.vue'

const opened = defineComponent(() => {
  const popup = ref<InstanceType<typeof SignInPopup>>()
  // The ref to the popup is empty until it is mounted, so `show` can't be called earlier.
  onMounted(() => popup.value!.show())
  return () => h('div', [h(SignInPopup, { ref: popup })])
})

test.each([false, true])('a sign-in counts only when the service accepts it (%s)', async (accepted) => {
  const app = await openComponent(opened, undefined, {
    as: 'nobody',
    before(service) {
      weixinProfile.answer(async () => ({ nickName: '豆豆', avatarUrl: '', code: 'wechat-new' }))
      if (!accepted) service.refuse('/user/register')
    },
  })
  await app.tap('点击登录')
  await app.gone('点击登录')
  expect(Boolean(storage.get('token'))).toBe(accepted)
  if (accepted) await app.see('登录成功')
  else await app.gone('登录成功')
})
