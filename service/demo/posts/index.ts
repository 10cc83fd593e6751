import { inTurns } from '../../common/inTurn.ts'
import { catPosts } from './cats.ts'
import { dogPosts } from './dogs.ts'
import { otherPosts } from './others.ts'

/** The Show posts, the latest first. */
export const posts = inTurns([dogPosts, catPosts, otherPosts]).map(({ item }) => item)
