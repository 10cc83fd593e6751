import { either, number, numeric, orNull, type Requests, text } from '../common/wire.ts'

const thread = {
  // 1 the vote, and each advice board.
  circleId: numeric,
  // Of content: 1 circle items, 2 Show posts, 5 atlas entries, 6 teaching articles. -1 the vote, "-2" to "-11" the boards.
  version: numeric,
  userId: orNull(numeric),
}

const written = {
  id: numeric,
  version: numeric,
  content: text,
  // Whom it answers, and in which thread.
  replayUser: orNull(number),
}

export default {
  '/appCircle/getCircleReplay': { ...thread, pageNo: number, pageSize: number },
  '/appCircle/getCircleSonReplay': { ...thread, pageNo: number, pageSize: number, replyId: number },

  '/appCircle/appUserReplay': either(
    { ...written, replyId: orNull(number), images: text },
    // Over a video nobody adds pictures, and 1 stands for a thread of its own.
    { ...written, replyId: number, type: 1 },
  ),

  '/appCircle/delCircleReplay': { replyId: number },
  // Over a video.
  '/appCircle/delCircleReplay/': { replyId: number },

  '/appCircle/editRelayGive': { id: number },
} satisfies Requests
