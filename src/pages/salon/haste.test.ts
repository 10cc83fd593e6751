import { pages } from '@/components/pages'
import { outliveHaste } from '@tests/haste'

outliveHaste([
  {
    name: 'a help question with a bounty',
    on: pages.helpForm,
    async write(app, question) {
      await app.type(/^请输入问题/, question)
      await app.type(/^请对求助内容/, '每晚十点准时。')
      await app.type('请输入悬赏数额', '10')
    },
    send: '提交求助',
    values: ['它为什么盯着墙看？', '墙后面有什么？'],
    path: '/appCircle/editAppCircle',
    held: async (ask) =>
      (await ask('/appUser/getMyHelp', { pageNo: 1, pageSize: 10 })).data.date.map(
        ({ titleName }: { titleName: string }) => titleName,
      ),
    creates: true,
  },
])
