/*
 * Shows the festivals of the year by month and day and lets signed-in people add their own. Both
 * handlers share the lists kept by festivalsOf: an added festival is pushed into its month and
 * appears at the next reading, which groups and sorts the days afresh.
 */
import type { addFestival, WireFestivalMonth } from '@/api/festivals'
import type { SentBy } from '@/common/ajax'
import { daysInMonth } from '@/common/dates'
import { lengthOf } from '@/rules/textLength'
import { bannedWords } from '../subjects/comments.ts'
import { festivals as demoFestivals } from '../demo/festivals.ts'
import { type Area, forSignedIn, found, refuse } from '../common/endpoint.ts'
import { kept } from '../common/world.ts'

/** By month; a festival without a fixed day has none. */
const festivalsOf = kept(() =>
  demoFestivals.map((ofMonth, month) =>
    ofMonth.map(([day, name, countries, description, picture], place) => ({
      day,
      festival: { name, countries, description, dayImage: `/content/pictures/${picture}-${month + place}-1x1.png` },
    })),
  ),
)

const festivals: Area = (world) => ({
  '/appCircle/getPetCountriesList': (): WireFestivalMonth[] =>
    festivalsOf(world).map((all, month) => {
      // Each day appears once, however many festivals it has. Sorting puts undefined last without
      // asking the comparison, so festivals without a fixed day close the month.
      const days = [...new Set(all.map(({ day }) => day))].sort((one = Infinity, other = Infinity) => one - other)
      // Festivals without a day find each other too, as undefined equals itself, and their day is
      // sent as an empty text.
      const date = days.map((day) => ({
        day: String(day ?? ''),
        date: all.filter((each) => each.day === day).map(({ festival }) => festival),
      }))
      return { month: month + 1, date }
    }),

  '/appCircle/editPetCountries': forSignedIn((body: SentBy<typeof addFestival>) => {
    const [name, countries, description] = [body.name, body.countries, body.description].map((text) =>
      String(text ?? '').trim(),
    )
    const [month, day] = [Number(body.month), Number(body.day)]
    if (!name || !countries || !description) refuse('请填写完整信息')
    if (lengthOf(name) > 15 || lengthOf(description) > 500) refuse('内容太长了')
    if (bannedWords.some((word) => (name + countries + description).includes(word))) refuse('您提交的内容含有敏感词汇')
    // The test is a negated whole because a missing month or day becomes NaN, for which each
    // comparison is false: so it is refused as well. 2024 is a leap year, which lets 29 February
    // pass.
    if (!(month >= 1 && month <= 12 && day >= 1 && day <= daysInMonth(2024, month))) refuse('没有这一天')
    // Months count from 1 in requests but from 0 in the list: March, 3, is at index 2.
    found(festivalsOf(world)[month - 1]).push({
      day,
      festival: {
        name,
        countries,
        description,
        dayImage: `/content/pictures/party-popper_paw-prints-${day}-1x1.png`,
      },
    })
  }),
})

export default festivals
