import { plainText } from '@/common/plainText'
import type { CardItem } from '@/api/items'
import { isVideo } from '@/components/community/media'
import type { FestivalDay, FestivalMonth } from '@/api/festivals'
import { type ItemRow, itemKinds } from '@/api/items'

/** What a card says of an item of any kind. */
export function toCard(row: ItemRow): CardItem {
  const isQuestion = row.circleTypeId === itemKinds.question
  const isNews = row.circleTypeId === itemKinds.news
  return {
    id: row.id,
    author: isNews ? undefined : row.user,
    title: row.titleName,
    text: isQuestion ? row.value : plainText(row.contentGuide ?? ''),
    media: row.pictures,
    label: isNews ? row.showLabels : isQuestion ? undefined : row.labels?.[0],
    time: row.createTime,
    comments: row.replyTotal,
    bounty: isQuestion ? row.sendPrice : undefined,
    isSolved: row.helpStatus === 2,
  }
}

/** The video that opens in place of the item's page, if its media begin with one. */
export const leadingVideo = ({ pictures }: Pick<ItemRow, 'pictures'>) =>
  isVideo(pictures?.[0]) ? pictures![0].url : undefined

export const inPairs = <Row>(rows: Row[]) =>
  rows.flatMap((row, index) => (index % 2 ? [] : [rows.slice(index, index + 2)]))

/** The chips of a month: its days, then each festival without a fixed day by itself. */
export function festivalChips(months: FestivalMonth[], month: number): FestivalDay[] {
  const days = months.findLast((each) => each.month === month)?.date ?? []
  const open = days.filter(({ day }) => !day).flatMap(({ date }) => date)
  return [...days.filter(({ day }) => day), ...open.map((festival) => ({ day: '', date: [festival] }))]
}
