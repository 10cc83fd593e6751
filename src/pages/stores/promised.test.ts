/*
 * Gives the invitation page a sparse reply with one helper, and expects it to count one person.
 */
import { doWithLittle } from '@tests/promised'

doWithLittle([
  {
    name: 'an invitation without an id',
    open: '/pages/dropService/onShare/onShare',
    replies: { '/vip/getMyShare': { userid: 1001, head: '/content/headImg1.png', help: [{ headUrl: '' }] } },
    sees: ['好友助力进度 1人'],
  },
])
