import { pages } from '@/components/pages'
import { complaintsOf } from '@service/areas/people'
import { outliveHaste } from '@tests/haste'

const person = '/appUser/getAppUserMessage'
/** By their places in the picker. */
const heads: Record<string, string> = { 头像2: 'cat-face', 头像3: 'dog-face' }

outliveHaste([
  {
    name: 'a new name',
    on: pages.profileForm,
    write: (app, name) => app.type('昵称', name),
    send: '保存',
    values: ['柯基队长', '柯基船长'],
    path: '/appUser/updateAppUserInfo',
    held: async (ask) => (await ask(person)).data.name,
  },
  {
    name: 'a new intro',
    on: pages.introForm,
    write: (app, intro) => app.type('介绍一下自己和毛孩子', intro),
    send: '保存',
    values: ['一家三口都是柯基', '一家四口都是柯基'],
    path: '/appUser/updateAppUserInfo',
    held: async (ask) => (await ask(person)).data.des,
  },
  {
    name: 'a new head',
    on: pages.headPicker,
    write: (app, head) => app.tap(head),
    send: '立即更换',
    values: ['头像2', '头像3'],
    path: '/appUser/updateUserHeader',
    async held(ask) {
      const { portraitImage } = (await ask(person)).data
      return Object.keys(heads).find((head) => portraitImage.includes(heads[head]!))
    },
  },
  {
    name: 'a complaint',
    on: pages.complaint({ of: 'person', id: 1002 }, 7),
    write: (app, reason) => app.type('举报理由', reason),
    send: '提交',
    values: ['冒充我的狗', '冒充我的猫'],
    path: '/appUser/appReport',
    held: async (_, { service }) => complaintsOf(service.world).size,
    once: true,
  },
])
