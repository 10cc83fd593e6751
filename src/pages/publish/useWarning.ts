import { tellFrom } from '@/common/sending'
import { confirm } from '@/platform/dialogs'
import { usePage } from '@/platform/navigation/page'
import { topPage } from '@/platform/navigation/pages'

/**
 * For what has become of a text elsewhere while somebody writes: tells it, and whether he goes on all the same. Who has left
 * the page hears it too, and is asked when he sends it again.
 */
export function useWarning() {
  const page = usePage()
  return async (news: string, question: string, confirmText: string) => {
    if (topPage() === page) return Boolean(await confirm({ content: `${news}。${question}`, confirmText }))
    tellFrom(page, news)
    return false
  }
}
