import { toast } from '@/platform/dialogs'

/** The way on from a text that has been saved. Whoever has written on meanwhile stays, and saves that too. */
export const unlessEdited = (isEdited: () => boolean, step: () => unknown) => () =>
  isEdited() ? toast('后来的改动还没有保存，请再提交一次', { duration: 3000 }) : step()
