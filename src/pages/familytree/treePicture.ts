import { ref, watch } from 'vue'
import { upload } from '@/api/uploads'
import { pause } from '@/common/patience'
import { type Submission, useSubmit } from '@/common/submit'
import { pages } from '@/components/pages'
import { saveToAlbum } from '@/platform/album'
import { showLoading, toast } from '@/platform/dialogs'
import { onHide, open } from '@/platform/navigation'
import { usePage } from '@/platform/navigation/page'
import { topPage } from '@/platform/navigation/pages'
import { drawPage } from '@/platform/pagePicture'
import { share, type ShareTarget } from '@/platform/share'

/** The sheet has slid out of the picture by then. */
const sheetGone = 500

/** Shares the tree as it stands on the screen, without the page's bars. */
export function useTreePicture() {
  const page = usePage()
  const sharing = ref(false)
  /** The bars are hidden: from the tap on "分享" until the picture is drawn, or nobody wants one any more. */
  const isPictured = ref(false)

  let endLoading = () => {}
  onHide(() => endLoading())

  const draw = useSubmit(async (submission, use: (picture: string, submission: Submission) => unknown) => {
    sharing.value = false
    endLoading = showLoading('正在生成图片...')
    await pause(sheetGone)
    const picture = topPage() === page && (await drawPage().catch(() => undefined))
    endLoading()
    isPictured.value = false
    // Whoever has left wants none any more.
    if (topPage() !== page) return
    if (picture) await use(picture, submission)
    else toast('图片没有生成，请重试')
  })

  watch(sharing, (shown) => {
    if (!shown && !draw.busy.value) isPictured.value = false
  })

  return {
    sharing,
    isPictured,
    begin: () => (isPictured.value = sharing.value = true),
    // One of the apps has never been given the picture.
    toApp: (target: ShareTarget) => draw((picture) => share(target, { picture: target === 'weibo' ? '' : picture })),
    toShow: () => draw((picture, { leave }) => leave(() => open(pages.pictureEditor('post', picture)))),
    toPark: () =>
      draw(async (picture, { send, leave }) => {
        endLoading = showLoading('正在上传中...')
        const [stored] = await send(() => upload(picture)).finally(endLoading)
        await leave(() => open(pages.pictureEditor('parkPost', stored!)))
      }),
    toAlbum: () =>
      draw(async (picture) => {
        if (await saveToAlbum(picture)) toast('生成图片成功', { duration: 2000 })
      }),
  }
}
