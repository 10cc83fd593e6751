import type { SectionSet } from '@/api/writing'
import type { Id } from '@/common/id'
import type { ItemKind } from '@/rules/itemKinds'
import { demoCommunity } from '../demo/community.ts'
import { doctorPeople } from '../demo/doctors.ts'
import type { DemoPark } from '../demo/parks.ts'
import { demoPeople, type People } from '../demo/people.ts'
import type { EntryParts } from '../subjects/corrections.ts'
import { at } from './time.ts'

export interface Person {
  id: number
  phone: string
  password: string
  name: string
  /** One line about oneself. */
  intro: string
  /** Address of the head picture. */
  head: string
  /** Address of the pendant around the head picture, or "". */
  frame: string
  /** When the membership ends; 0 where there was none. `isMember` tells whether it is in force. */
  memberUntil: number
  level: number
  /** Growth points. */
  growth: number
  /** 1 male, 0 female, 2 not told. */
  gender: number
  city: string
  /** YYYY-MM-DD, or "". */
  birthday: string
  /** The owner number that others see, and when the person last chose another. */
  masterId: string
  masterIdChanged?: number
  cans: number
  /** Ids of the people followed, latest last. */
  follows: Set<number>
  /** The WeChat and Apple accounts that sign this person in. */
  weixinIds: Set<string>
  appleIds: Set<string>
  interests: string[]
}

export interface Media {
  /** 1 picture, 2 video. */
  type: number
  url: string
}

export interface Content {
  id: number
  author: number
  title: string
  text: string
  labels: string[]
  media: Media[]
  time: number
  likes: Set<number>
  /** Likes from people who are not in this small world. */
  otherLikes: number
  collectors: Set<number>
}

/** A Show post. */
export interface Post extends Content {
  place: string
  isPrivate: boolean
}

/** A circle item. */
export interface Item extends Content {
  kind: ItemKind
  html: string
  guide: string
  cover: string
  category: number
  park?: DemoPark
  bounty: number
  /** The comment that solved a help question. */
  adopted?: number
  /** A seeding post that an experienced person recommends. */
  essence?: boolean
  /** What sort of news or of teaching article it is. */
  sort?: string
  /** The research direction of a teaching article; an atlas entry's class, sub-class and texts as its editor writes them. */
  petId?: number
  petSonId?: Id
  sections?: SectionSet[]
  /** Who has improved the entry, besides its author. */
  contributors?: number[]
  /** What is published already, of which this draft is a new version. */
  assists?: number
  /** Of a draft that corrects an atlas entry: what the entry was like then. */
  began?: EntryParts
}

export interface Comment {
  id: number
  /** The id of the top comment; a top comment names itself. */
  thread: number
  /** What it belongs to: the content kind of the wire, "/" and the content's id. */
  of: string
  author: number
  answered?: number
  text: string
  image: string
  time: number
  likes: Set<number>
}

/** What several areas read. What only one area needs, it keeps itself (`kept`). Every new thing gets the next id. */
export function createWorld(lastId = 30000) {
  const people = demoPeople()
  const everybody: People = [...people, ...doctorPeople()]
  return {
    people: everybody,
    /** Who holds which sign-in token. */
    tokens: new Map<string, Person>(),
    /** Uploaded files by name, with the id of the person who sent them. */
    uploads: new Map<string, { file: File; owner: number }>(),
    ...demoCommunity(people),
    lastId,
    /** Where people open the app, as whoever asks just now has done: links that leave it lead there. */
    address: '',
  }
}

export type World = ReturnType<typeof createWorld>

/** What a world begins with is as old as it is told today, also where the past has asked for it first. */
const begin = <State>(create: () => State) => at(Date.now(), create)

/** Something that one area keeps beside the world: made when it is first asked for, and gone with its world. */
export function kept<State>(create: (world: World) => State) {
  const states = new WeakMap<World, State>()
  return (world: World) => {
    const state = states.get(world) ?? begin(() => create(world))
    states.set(world, state)
    return state
  }
}

/** The same for each person: his cart, his pets, his favourites. */
export function keptForEach<State>(create: (person: Person, world: World) => State) {
  const states = kept((world) => ({ world, of: new Map<number, State>() }))
  return (world: World, person: Person) => {
    const { of } = states(world)
    const state = of.get(person.id) ?? begin(() => create(person, world))
    of.set(person.id, state)
    return state
  }
}
