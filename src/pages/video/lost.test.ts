import { contentKinds } from '@/api/content'
import { pages } from '@/components/pages'
import { confirm } from '@/platform/dialogs'
import { outliveLosses } from '@tests/lost'

/** Of the first demo person. */
const post = 5199

outliveLosses([
  {
    name: 'a post that is deleted from its video',
    // The question before deleting is answered with yes at once, so nothing waits for a person.
    async open(app) {
      confirm.answer(async ({ action }) => action!())
      app.open(pages.video('/content/videos/hamster_wheel.webm', { kind: contentKinds.post, id: post }))
      await app.find('分享')
    },
    // Sending takes two taps here, so this is a function and not the name of one button.
    async send(app) {
      await app.tap('分享')
      await app.tap('删除')
    },
    path: '/appUser/editMyShareStatus',
    // There is no list to count, so the code of the answer about the post stands for it: it has to
    // change once the post is gone.
    count: async (ask) => (await ask('/appCircle/getAppPatById', { id: post })).code,
    done: ({ route }) => route === pages.threePartyAgreement,
    once: true,
  },
])
