/*
 * Reads and changes a person's settings and lists whom he has blocked. Settings can be read for
 * somebody else through `otherId`, but changes go only to the settings of the person signed in.
 */
import type { getBlockedPeople, getPrivacyOf, turnSetting, UserSettings, WireBlockedPerson } from '@/api/userSettings'
import type { SentBy } from '@/common/ajax'
import { type Area, forSignedIn, paged, refuse } from '../common/endpoint.ts'
import { pushUnread } from '../subjects/notices.ts'
import { personById } from '../subjects/people.ts'
import { blockedBy, settingsOf } from '../subjects/privacy.ts'

/** The switches by the numbers with which the settings pages flip them. */
const switches: Record<number, Exclude<keyof UserSettings, 'id' | 'chatType'>> = {
  1: 'openMyPet',
  2: 'openJoinPark',
  3: 'myShare',
  4: 'openMyCircle',
  5: 'openFriend',
  10: 'isReview',
  11: 'isCollection',
  12: 'isFans',
  13: 'isChat',
  14: 'openMyCollection',
  15: 'isPush',
  16: 'dateAndWifiAutoplay',
  17: 'wifiAutoplay',
  18: 'autoplay',
  19: 'personalized',
  20: 'openPetTree',
}

const userSettings: Area = (world) => ({
  '/appUser/getUserSettings': ({ otherId }: Partial<SentBy<typeof getPrivacyOf>>, me) =>
    settingsOf(world, otherId ? personById(world, otherId) : (me ?? refuse('token不存在'))),

  '/appUser/editUserSettings': forSignedIn(({ setting, num }: SentBy<typeof turnSetting>, me) => {
    const settings = settingsOf(world, me)
    const field = switches[setting]
    // Number 6 isn't a switch: `num` picks the chat type, 1 or 2, and any other value ends in the
    // refusal below. For the real switches `num` is ignored, since `1 - value` turns 0 into 1 and
    // 1 into 0.
    if (Number(setting) === 6 && [1, 2].includes(Number(num))) settings.chatType = Number(num)
    else if (field) settings[field] = 1 - settings[field]
    else refuse('没有这个设置')
    pushUnread(world, me.id)
  }),

  '/appRules/getUserDarkRoomPerson': forSignedIn((body: SentBy<typeof getBlockedPeople>, me) => {
    // Spread into a new array first, so that reversing it leaves the stored order alone. The last
    // entry comes first.
    const { rows, page } = paged([...blockedBy(world, me)].reverse(), body)
    const date = rows.map((id): WireBlockedPerson => {
      const { name, head } = personById(world, id)
      return { id, name, portraitImage: head }
    })
    return { date, page }
  }),
})

export default userSettings
