/*
 * Gives outliveLosses the same kind of forms already filled in, with a count read from the service
 * that shows how often a sending took effect.
 */
import { pages } from '@/components/pages'
import { outliveLosses } from '@tests/lost'

outliveLosses([
  {
    name: 'a help question with a bounty',
    async open(app) {
      app.open(pages.helpForm)
      // Waits for a balance that begins with 1 to 9, so that the bounty is not typed while none is
      // shown.
      await app.see(/当前剩余: ?[1-9]/)
      await app.type(/^请输入问题/, '它为什么盯着墙看？')
      await app.type(/^请对求助内容/, '每晚十点\n准时。 ')
      await app.type('请输入悬赏数额', '10')
    },
    send: '提交求助',
    path: '/appCircle/editAppCircle',
    other: { value: '每天早上也是。' },
    // Each takes ten cans.
    count: async (ask) => -(await ask('/appUser/getUserMessage')).data.foodPet / 10,
    done: '提交成功',
  },
  {
    name: 'a vote',
    async open(app) {
      app.open(pages.vote)
      await app.tap('每月一次流浪猫绝育日')
    },
    send: '确认提交',
    path: '/appRules/editAppVote',
    // Reads the second entry of the list, so the option tapped in open has to be that one.
    count: async (ask) => (await ask('/appRules/getVoteById', { id: 1 })).data.date[1].count,
    done: ({ screen }) => Boolean(screen.querySelector('[aria-label=我的选择]')),
    once: true,
  },
])
