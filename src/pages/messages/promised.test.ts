/*
 * Gives doWithLittle a table of message pages, from the chats to the fans. An entry names the page
 * to open, the replies by service path, and the texts that must then be seen; the entry for the
 * family’s questions taps a button as well. Rows about people are put together from the shared
 * objects person, deed and post.
 */
import { pages } from '@/components/pages'
import { doWithLittle } from '@tests/promised'

const person = { userId: 1002, name: '三花大王', portraitImage: '' }
const deed = { ...person, decorationImage: '', time: '刚刚' }
/**
 * Comments and likes spread this over deed, since such a row tells of a post as well as a person.
 * The row of a fan uses deed alone.
 */
const post = { pictureType: 0, picture: '', hasDel: false, version: 2, circleId: 7 }

doWithLittle([
  {
    name: 'the list of chats',
    open: pages.letters,
    replies: {
      '/appUser/getAppChatList': {
        date: [
          {
            roomId: 1,
            top: 0,
            unreadCount: 2,
            lastMessage: { type: 1, message: '在吗' },
            lastTime: '昨天',
            OtherInfo: person,
          },
        ],
      },
    },
    sees: ['三花大王', '在吗', /2\s*条未读/],
  },
  {
    name: 'the message centre',
    open: pages.messageCentre,
    replies: { '/appUser/getAppMessage': { count: 150, date: [{ type: 7, num: 150 }] } },
    sees: ['150'],
  },
  {
    name: 'the family’s questions',
    open: pages.familyNotices,
    replies: {
      '/appUser/getAppMessageByType': {
        data: [{ id: 1, title: '族谱邀请', content: '想认亲', time: '刚刚', status: 1, choseAgree: 1 }],
      },
      '/appPet/agreePetTree': { code: 200, message: '已加入族谱' },
    },
    // The text looked for stands in the reply to agreePetTree, not in the question, so it takes
    // this tap to bring it up.
    does: (app) => app.tap('同意'),
    sees: ['已加入族谱'],
  },
  {
    name: 'the list of comments',
    open: pages.comments,
    replies: {
      '/appCircle/getUserReplayList': { data: [{ ...deed, ...post, content: '好可爱' }], page: { totalPage: 1 } },
    },
    sees: ['三花大王', '好可爱'],
  },
  {
    name: 'the list of likes',
    open: pages.likes,
    replies: { '/appCircle/getUserBehaviorList': { data: [{ ...deed, ...post, type: 2 }], page: { totalPage: 1 } } },
    sees: ['给你撒了狗粮'],
  },
  {
    name: 'the list of fans',
    open: pages.newFans,
    replies: { '/appCircle/getUserFocusId': { data: [{ ...deed, myFocus: true, heFocus: true }] } },
    sees: ['成为了你的粉丝', '已互关'],
  },
])
