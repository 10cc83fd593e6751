import { usePage } from '@/platform/navigation/page'
import { topPage } from '@/platform/navigation/pages'

/**
 * Tells whether the component's page is still the one on top. What follows a request, such as going back, asks this
 * first: the person may have gone elsewhere meanwhile.
 */
export function useOnTop() {
  const page = usePage()
  return () => topPage() === page
}
