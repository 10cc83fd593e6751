import { claimGroupBuy, findGroupDeed, type GroupBuy, type GroupGoods, voteForGroupBuy } from '@/api/groupBuys'
import { useSubmit } from '@/common/submit'

/** What people do for a group buy that doesn't run yet: they vote for it, and one of them keeps it. */
export function useGroupDeeds() {
  const vote = useSubmit(({ send }, group: GroupBuy | GroupGoods) =>
    send<unknown>(() => voteForGroupBuy(group), {
      refused: '没有投成功，请重试',
      isDone: () => findGroupDeed(group.id, 'vote'),
    }),
  )
  const claim = useSubmit(({ send }, group: GroupBuy | GroupGoods) =>
    send<unknown>(() => claimGroupBuy(group), {
      refused: '没有认领成功，请重试',
      isDone: () => findGroupDeed(group.id, 'claim'),
    }),
  )
  return { vote, claim }
}
