/*
 * Gives doWithLittle the chat pages together with replies cut down to a few fields, and in places
 * null or a refusal. A page has to show the listed texts and send the listed values with no more
 * than that. It guards the pages against relying on fields that a reply may lack.
 */
import { pages } from '@/components/pages'
import { doWithLittle } from '@tests/promised'

const person = { userId: 1002, name: '三花大王', portraitImage: '' }
const history = '/appUser/getAppChatBySendUser'
/**
 * One block of the history: a time, and the messages said at that time.
 */
const said = { time: '9:05', chatLogs: [{ message: '在吗', type: 1, userId: 1002 }] }

doWithLittle([
  {
    name: 'a group’s settings',
    open: pages.groupSettings(7),
    replies: {
      '/appUser/getChatGroupById': {
        groupMembers: [person],
        isOwner: true,
        isTop: false,
        isRemind: false,
        chatGroup: { name: '遛狗小分队', img: '', notice: '周六见' },
      },
      '/appUser/editChatGroup': null,
    },
    // Only the picture is changed, yet the request must carry the name and the notice from the
    // reply as well, or saving a picture would lose them.
    async does(app) {
      await app.tap('群聊头像')
      await app.tap('头像2')
    },
    sees: ['群聊头像'],
    sent: { '/appUser/editChatGroup': { name: '遛狗小分队', notice: '周六见' } },
  },
  {
    name: 'a chat',
    open: pages.chat({ userId: 1002, name: '' }),
    replies: { [history]: { date: [said], page: { totalPage: 1 } } },
    sees: ['9:05', '在吗'],
  },
  {
    name: 'a message',
    open: pages.chat({ userId: 1002, name: '' }),
    replies: {},
    refused: [history, '/appUser/getUserHead'],
    // The history and the portrait are both refused here, and writing has to work all the same.
    // The line break sends the message.
    does: (app) => app.type('输入消息', '周六见\n'),
    sees: ['周六见'],
    sent: { '/exchange/sendOne': { message: '周六见' } },
  },
  {
    name: 'a chat that hasn’t begun',
    open: pages.chat({ userId: 1002, name: '' }),
    replies: { [history]: null },
    sees: ['打个招呼吧'],
  },
  {
    name: 'the history of a group',
    open: pages.groupChat({ id: 7, name: '' }),
    replies: {
      '/appUser/getChatGroupLog': {
        data: [
          {
            type: 1,
            remake: '9:05',
            context: [{ message: '在吗', type: 1, userId: 1002, header: '', name: '三花大王' }],
          },
          { type: 2, remake: '9:00', context: '三花大王加入了群聊' },
        ],
        page: { totalPage: 1 },
      },
      '/appUser/getChatGroupList': { data: [{ id: 7 }] },
    },
    refused: ['/appUser/getChatGroupById', '/appUser/getUserHead'],
    sees: ['三花大王加入了群聊', '在吗'],
  },
  {
    name: 'the list of groups',
    open: pages.groups,
    replies: {
      '/appUser/getChatGroupList': {
        data: [{ id: 7, name: '遛狗小分队', img: '', unread: 2, lastTime: '昨天', type: 2, value: 'a.png', sort: 0 }],
      },
      '/appUser/getUserGroupMessage': { data: [{ id: 1, groupName: '老群' }] },
    },
    sees: ['遛狗小分队', '[图片]', '老群'],
  },
])
