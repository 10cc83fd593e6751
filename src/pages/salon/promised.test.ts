/*
 * Gives doWithLittle two lists and a form, each with a reply of few fields for one path and the
 * texts that have to appear all the same.
 */
import { pages } from '@/components/pages'
import { doWithLittle } from '@tests/promised'

/**
 * Shared by the replies and the expected texts, so that the name looked for is the name that was
 * sent.
 */
const author = { name: '阿布今天洗澡了吗', portraitImage: '/content/heads/dog-face.png', decorationImage: '', isVip: 0 }

doWithLittle([
  {
    name: "a park's list",
    open: pages.park(301),
    replies: {
      '/appCircle/getSonCircleByIdList': {
        circlesList: [{ circleId: 1, user: author, createTime: '3分钟前', name: '周末露营', contentGuide: '带上小狗' }],
      },
    },
    sees: ['周末露营', author.name],
  },
  {
    name: 'a category of seeding posts',
    open: pages.category(1),
    replies: {
      '/appCircle/getAppCircleList': {
        data: [{ id: 1, user: author, type: 2, titleName: '冻干值得买', contentGuide: '一天三颗' }],
        page: { totalPage: 1 },
      },
    },
    sees: [/冻干值得买/, new RegExp(`${author.name}.*零食大全.*冻干值得买`)],
  },
  {
    name: 'a help question',
    open: pages.helpForm,
    replies: { '/appCircle/editAppCircle': { code: 0 } },
    // The reply here is no more than a code, and the page must still report success.
    async does(app) {
      await app.type('问题', '狗狗怕打雷怎么办')
      await app.type('详细阐述', '一打雷就躲床底')
      await app.tap('提交求助')
    },
    sees: ['提交成功'],
  },
])
