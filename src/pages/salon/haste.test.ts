/*
 * Gives outliveHaste two salon forms, the help question and the vote. Each case says how to fill
 * in the form, which button sends it, two values to send, the path they go to and how to read back
 * what the service holds.
 */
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
  {
    name: 'a vote',
    on: pages.vote,
    write: (app, option) => app.tap(option),
    send: '确认提交',
    values: ['每月一次流浪猫绝育日', '老年犬上门陪伴队'],
    path: '/appRules/editAppVote',
    // Yields the name of the first checked option, or undefined while none is checked.
    held: async (ask) =>
      (await ask('/appRules/getVoteById', { id: 1 })).data.date.find(({ isCheck }: { isCheck: boolean }) => isCheck)
        ?.name,
    once: true,
  },
])
