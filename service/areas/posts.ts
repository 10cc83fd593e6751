/*
 * Serves the feeds of posts and lets people read, publish, edit, hide and delete them. A feed is
 * filtered by what the reader may see, then searched, ranked and cut into pages. Single posts are
 * looked up through `byId`, and changes go through `ownPost`, which adds the test for the author.
 * Publishing and deleting change `world.posts` directly and keep the points for the deed in step.
 */
import type { deletePost, getPost, getPostRow, getPosts, publishPost } from '@/api/posts'
import type { SentBy } from '@/common/ajax'
import type { Id } from '@/common/id'
import { heat, newContent } from '../subjects/contents.ts'
import { countDeed, takeBackPoints } from '../subjects/deeds.ts'
import { search } from '../common/search.ts'
import { type Area, forSignedIn, found, paged, refuse } from '../common/endpoint.ts'
import { remember } from '../subjects/history.ts'
import { brief, personById, ties } from '../subjects/people.ts'
import { feedRow, wirePost } from '../subjects/posts.ts'
import { maySee, readableFor, settingsOf } from '../subjects/privacy.ts'
import type { Person, Post } from '../common/world.ts'

/** The feed of followed people asks for `type` 1 too: its address tells it apart. */
type Asked = SentBy<typeof getPosts> & { feed?: string }

const posts: Area = (world) => {
  // A post the reader may not see is treated as missing, so the answer does not reveal that it
  // exists.
  const byId = (id: Id, me?: Person) =>
    found(world.posts.find((post) => post.id === Number(id) && maySee(world, me, post)))

  const ownPost = (id: Id, me: Person) => {
    const post = byId(id, me)
    return post.author === me.id ? post : refuse('只能修改自己的内容')
  }

  /** Ranks posts by when somebody last wrote there. */
  function byActivity() {
    // One pass over the comments serves the whole ranking. A post written at 100 with comments at
    // 150 and 120 ranks by 150, one without comments by its own time.
    const latest = new Map<string, number>()
    for (const { of, time } of world.comments) latest.set(of, Math.max(time, latest.get(of) ?? 0))
    return (post: Post) => Math.max(post.time, latest.get(`2/${post.id}`) ?? 0)
  }

  const readPost = ({ title, text, labels, author }: Post) => ({
    name: title,
    texts: [text, ...labels, personById(world, author).name],
  })

  /** 0 followed people, newest first; 1 hottest; 2 latest activity; 3 newest. */
  function listPosts({ type: wanted, condition: words = '', feed }: Asked, me?: Person) {
    const type = feed === 'followed' ? 0 : Number(wanted)
    // The author's own posts count as near. For a signed-out reader nothing does, so the followed
    // feed is empty.
    const isNear = ({ author }: Post) => Boolean(me?.follows.has(author)) || author === me?.id
    const taste = me && settingsOf(world, me).personalized === 1 ? me.interests : []
    // One matching label doubles the heat, and more add nothing: a post of heat 30 that fits
    // counts 60 and passes one of 50 that does not.
    const appeal = (post: Post) => heat(post) * (post.labels.some((label) => taste.includes(label)) ? 2 : 1)
    const byTime = ({ time }: Post) => time
    const rank = type === 1 ? appeal : type === 2 ? byActivity() : byTime
    // Private posts are dropped for everyone here, the author included; he can still open them by
    // id.
    const shown = readableFor(world, me, world.posts)
      .filter((post) => !post.isPrivate && maySee(world, me, post))
      .filter((post) => type !== 0 || isNear(post))
    // The rank is worked out once for each post before sorting, since the sort compares a post
    // many times.
    return search(shown, words, readPost)
      .map((post) => ({ post, rank: rank(post) }))
      .sort((one, other) => other.rank - one.rank)
      .map(({ post }) => post)
  }

  return {
    '/appCircle/getAppPatList'(body: Asked, me) {
      const { rows, page } = paged(listPosts(body, me), body)
      return { data: rows.map((post) => feedRow(world, post, me)), page }
    },

    '/appCircle/postAppPatById': ({ id }: SentBy<typeof getPostRow>, me) => feedRow(world, byId(id, me), me),

    '/appCircle/getAppPatById'({ id }: SentBy<typeof getPost>, me) {
      const post = byId(id, me)
      // Comes after `byId`, so a post that could not be opened is not noted in the history.
      remember(world, me, true, post.id)
      return { ...wirePost(post, me), patUser: brief(world, post.author), ...ties(world, post.author, me) }
    },

    '/appCircle/createAppPat': forSignedIn((body: SentBy<typeof publishPost>, me) => {
      // A title, a text or a picture is enough by itself.
      if (!body.title && !body.value && !body.images?.length) refuse('请填写内容')
      const written = {
        title: body.title ?? '',
        text: body.value ?? '',
        labels: body.labels ? body.labels.split(',') : [],
        media: body.images ?? [],
        place: body.address ?? '',
      }
      // An edit brings no points and leaves the post's author, time and privacy alone. Fields
      // missing from the request are emptied.
      if (body.id) return { id: Object.assign(ownPost(body.id, me), written).id, getScore: 0 }
      const post: Post = { ...newContent(world, me), ...written, isPrivate: false }
      world.posts.unshift(post)
      return { id: post.id, getScore: countDeed(world, me, 'post', post.id) }
    }),

    '/appUser/editMyShareStatus': forSignedIn(({ id, type }: SentBy<typeof deletePost>, me) => {
      const post = ownPost(id, me)
      // Type 2 deletes; other types switch between private and public.
      if (type !== 2) return void (post.isPrivate = !post.isPrivate)
      world.posts.splice(world.posts.indexOf(post), 1)
      // Uses the same deed and post id that publishing counted, so the points taken back are those
      // of this post.
      takeBackPoints(world, ['post'], post.id)
    }),
  }
}

export default posts
