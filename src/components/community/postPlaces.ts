/** What the card of a Show post shows and opens where it stands. */
interface PostPlace {
  /** How many labels stand on a post with a few pictures, and on one without any. */
  labels: [pictured: number, plain: number]
  /** How many heads of those who like it. */
  likers: number
  /** A tap anywhere opens the post; elsewhere its words open the video that it begins with. */
  opensPost?: boolean
  /** A post that begins with a video is watched first: of four and more media only the others are shown. */
  videoFirst?: boolean
  /** A post without pictures has no link to all its comments. */
  linkNeedsMedia?: boolean
  /** Levels and bare heads in place of memberships and pendants. */
  showsLevel?: boolean
  bareLikers?: boolean
  /** The reader's own head leads to the profile that others see. */
  asOthers?: boolean
  /** The reader's own head stands among them as long as he likes the post; elsewhere the heads stay as they came. */
  joinsLikers?: boolean
  /** Nobody tells what a like has earned. */
  silent?: boolean
}

const feed: PostPlace = { labels: [1, 1], likers: 5, videoFirst: true }
const found: PostPlace = {
  labels: [1, 1],
  likers: 5,
  opensPost: true,
  bareLikers: true,
  joinsLikers: true,
  silent: true,
}

export type PostPlaceName =
  | 'followed'
  | 'recommended'
  | 'salon'
  | 'showSearch'
  | 'salonSearch'
  | 'collection'
  /** One's own list, and that of another person. */
  | 'own'
  | 'profile'

export const postPlaces: Record<PostPlaceName, PostPlace> = {
  followed: { ...feed, linkNeedsMedia: true },
  recommended: { ...feed, labels: [1, 2], linkNeedsMedia: true },
  salon: { ...feed, labels: [1, 2], joinsLikers: true },
  showSearch: { ...found, showsLevel: true },
  salonSearch: { ...found, asOthers: true },
  collection: { labels: [1, 1], likers: 5, joinsLikers: true, silent: true },
  own: { labels: [0, 0], likers: 3, joinsLikers: true },
  profile: { labels: [0, 0], likers: 3, opensPost: true, silent: true },
}
