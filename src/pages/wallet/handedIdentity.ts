import type { Identity } from '@/api/withdrawals'
import { pages } from '@/components/pages'
import { onLoad, redirect } from '@/platform/navigation'
import { usePage } from '@/platform/navigation/page'

/**
 * Whose face is checked: whoever has just typed his name in the real-name form. A link mustn't name somebody, since his
 * identity would be bound to the account of who opens it; it leads to the form.
 */
export function useHandedIdentity(): Identity {
  const { id: idCard = '', name = '' } = usePage().handed
  onLoad(() => {
    if (!idCard || !name) redirect(pages.realName)
  })
  return { name, idCard }
}
