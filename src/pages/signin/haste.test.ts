/*
 * Gives `outliveHaste` the reset of a password as its one case, with two values to send and the
 * service's own record to compare with.
 */
import { pages } from '@/components/pages'
import { outliveHaste } from '@tests/haste'

outliveHaste([
  {
    name: 'a password that is set anew',
    on: pages.resetPassword,
    async write(app, password) {
      await app.type('请输入您的手机号', '13800000001')
      await app.type('请输入验证码', '123456')
      await app.type('请设置密码', password)
    },
    send: '完成',
    values: ['woof2026', 'meow2026'],
    path: '/appUser/updatePass',
    held: async (_, { service }) => service.world.people[0]!.password,
  },
])
