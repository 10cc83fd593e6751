import { shortId } from '../common/shortId.ts'
import type { Person } from '../common/world.ts'
import { placeOf, type Resident, residents } from './residents.ts'

/** The code that every demo phone receives. */
export const smsCode = '123456'
export const password = 'lunoria1'

/** A new account; what a person tells later replaces these values. */
export function createPerson(known: Partial<Person> & Pick<Person, 'id'>): Person {
  return {
    phone: '',
    password: '',
    // No longer than people can write it.
    name: `新朋友${String(known.id).slice(-4)}`,
    intro: '',
    head: '/content/heads/paw-prints.png',
    frame: '',
    memberUntil: 0,
    level: 1,
    growth: 0,
    gender: 2,
    city: '',
    birthday: '',
    masterId: `LN${shortId(known.id)}`,
    masterIdChanged: undefined,
    cans: 0,
    follows: new Set(),
    weixinIds: new Set(),
    appleIds: new Set(),
    interests: [],
    ...known,
  }
}

const firstId = 1001

/** What the demo knows of somebody; whoever registers later starts with nothing. */
export const residentOf = ({ id }: Pick<Person, 'id'>): Resident | undefined => residents[id - firstId]

export const isDemoPerson = (person: Person) => residentOf(person) !== undefined

/** The first ones are always there: the demo's stories, and the tests, are about them. */
export type People = [Person, Person, Person, Person, Person, Person, ...Person[]]

function withFirst([one, two, three, four, five, six, ...others]: Person[]): People {
  if (!one || !two || !three || !four || !five || !six) throw new Error('the demo needs six people')
  return [one, two, three, four, five, six, ...others]
}

const staff = [
  {
    id: 290,
    name: 'Lunoria客服',
    intro: '每天 9:00 到 21:00 在线',
    head: '/content/heads/headphone.png',
  },
  {
    id: 291,
    name: 'Lunoria编辑部',
    intro: '新闻和科普文章，都先请医生看过',
    head: '/content/heads/newspaper.png',
  },
]

/** The id of somebody whom the demo knows by this name, whatever he calls himself by now. */
export const idOf = (name: string) => staff.find((each) => each.name === name)?.id ?? firstId + placeOf(name)

/** Who writes more is followed by more people. */
const followedBy = (reader: number) =>
  new Set(
    residents.flatMap(({ level }, place) =>
      place !== reader && (reader * 7 + place * 11) % 13 < level ? [firstId + place] : [],
    ),
  )

/** With a month, whichever day it is today: a phone takes a later end for a renewal that it has paid. */
function endOfMembership() {
  const now = new Date()
  return new Date(now.getFullYear(), now.getMonth() + 7, 1).getTime() - 1
}

export function demoPeople(): People {
  const people = withFirst(
    residents.map(({ name, intro, face, frame, level, gender, lives: [, city] }, index) =>
      createPerson({
        id: firstId + index,
        phone: String(13800000001 + index),
        password,
        name,
        intro,
        city: city.replace('市', ''),
        level,
        gender,
        head: `/content/heads/${face}-${index}.png`,
        frame: frame ? `/content/frames/${frame}.png` : '',
        memberUntil: level > 3 ? endOfMembership() : 0,
        growth: [0, 120, 460, 1800, 5200, 18600, 62000][level],
        follows: followedBy(index),
      }),
    ),
  )
  const [owner] = people
  for (const place of [1, 3, 4, 8, 13, 20]) owner.follows.add(firstId + place)
  for (const friend of [people[1], people[3], people[8]]) friend?.follows.add(owner.id)
  owner.weixinIds.add('wechat-doudou')
  owner.appleIds.add('apple-doudou')
  return [...people, ...staff.map(createPerson)]
}
