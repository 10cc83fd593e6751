import { toast } from '@/platform/dialogs'

/** What the sign-in pages tell about their own form; it stays a little longer than other toasts. */
export const notice = (text: string) => toast(text, { duration: 2000 })
