import { ajax } from '@/common/ajax'
import type { Id } from '@/common/id'
import { dayOf, listOf, pageOf, readRows, recordOf, textOf } from '@/common/read'
import { userId } from '@/common/session'
import { noteReactions, type WireMedium } from './content'
import { itemContent, readAnyItem } from './items'
import { hasTurned, noteMark, turnMark } from './memory'
import { readPerson, type Person, type WirePerson } from './people'

/** A park as the lists of the reader's own parks name it. */
export interface ParkBrief {
  id: number
  name: string
  image: string
}

/** A park: an interest circle of the community. Whether the reader has joined it is in the memory. */
export interface Park extends ParkBrief {
  about: string
}

export interface ParkDetail extends Park {
  labels: string[]
  /** YYYY-MM-DD */
  founded: string
  founder: Person
}

export interface WirePark extends ParkBrief {
  des: string
  isJoin: boolean | number
}

export interface WireParkDetail extends WirePark {
  /** Separated by commas or blanks. */
  label: string
  createTime: string
  createUser: WirePerson
}

export const parkThing = (id: Id) => ({ kind: 'park', id })

const readBrief = ({ id, name, image }: ParkBrief): ParkBrief => ({ id, name: textOf(name), image: textOf(image) })

function readPark(wire: WirePark): Park {
  noteMark('join', parkThing(recordOf(wire, 'id').id), wire.isJoin)
  return { ...readBrief(wire), about: textOf(wire.des) }
}

/** In the pages of the reader's own parks. */
export interface WireJoinedPark extends ParkBrief {
  joinCount: number
}

/** With how many others have joined it, where the list tells that. */
function readJoined(park: ParkBrief & Partial<WireJoinedPark>) {
  noteMark('join', parkThing(recordOf(park, 'id').id), true, park.joinCount)
  return readBrief(park)
}

export const getParks = (pageNo: number, condition = '') =>
  ajax.post(
    '/appCircle/getSonCircleList',
    { pageNo, pageSize: 10, condition, userId: userId() },
    pageOf((park: WirePark) => readPark(park)),
  )

/** All parks that the reader has joined, by name and picture. */
export const getJoinedParkBriefs = () =>
  ajax.post('/appCircle/getUserAppJoinType', { userId: userId() }, (parks: ParkBrief[]) =>
    readRows(listOf(parks), readJoined),
  )

/** One page of the parks that the reader has joined. */
export const getJoinedParks = (pageNo: number) =>
  ajax.post('/appUser/getMyCircleMessage', { type: 1, pageNo, pageSize: 10 }, pageOf(readJoined))

export const getPark = (id: Id) =>
  ajax.post('/appCircle/getSonCircleById', { userId: userId(), id }, (wire: WireParkDetail): ParkDetail => ({
    ...readPark(wire),
    labels: textOf(wire.label).split(/[, ]/).filter(Boolean),
    founded: dayOf(wire.createTime),
    founder: readPerson(wire.createUser),
  }))

export const flipParkMembership = (id: Id) => ajax.post('/appCircle/exitSonCircle', { id })

const membership = (id: Id) => ['join', parkThing(id), () => flipParkMembership(id), () => getPark(id)] as const

/** Joins a park, or leaves it. Tells whether that has come about. */
export const turnParkMembership = (id: Id) => hasTurned(...membership(id))

/** For whoever wants to write there: he may just have joined. */
export const joinPark = (id: Id) => turnMark(...membership(id), { on: true })

/** A post in its park. */
export interface WireParkPost {
  circleId: number
  user: Partial<WirePerson>
  createTime: string
  name: string
  contentGuide: string
  picture: WireMedium[]
  label: string[]
  totalReply: number
  totalGive: number
}

export const parkOrders = ['newest', 'hot', 'best'] as const

function readParkPost(wire: WireParkPost) {
  const { circleId: id, user, createTime, name, contentGuide, picture, label, totalReply, totalGive } = wire
  noteReactions(itemContent(id), { giveTotal: totalGive })
  const row = { id, titleName: name, contentGuide, pictures: picture, labels: label }
  return readAnyItem(row, { kind: 'parkPost', author: user, time: createTime, comments: totalReply })
}

export const getParkPosts = (
  id: Id,
  order: (typeof parkOrders)[number] = 'newest',
  pageNo: number,
  condition: string,
) =>
  ajax.post(
    '/appCircle/getSonCircleByIdList',
    { pageNo, pageSize: 10, condition, userId: userId(), id, type: parkOrders.indexOf(order) + 1 },
    ({ circlesList }: { circlesList: WireParkPost[] }) => pageOf(readParkPost)({ data: circlesList }),
  )
