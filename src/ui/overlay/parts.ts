import { browser } from '@/lib/browser'
import { toast } from '@/lib/toast'

/** What dialogs, menus and lists to choose from are made of. Use it only within a `Layer`, which waits until it is here. */
export let parts: typeof import('./radix')

let fetching: Promise<void> | undefined

/** Pages fetch it once they rest; whoever reaches for a button that opens something earlier does so too. */
export function fetchParts() {
  fetching ??= import('./radix').then(
    (module) => {
      parts = module
    },
    (error) => {
      fetching = undefined
      throw error
    },
  )
  return fetching
}

/** The code of what was to open could not be fetched. */
export const tellUnopened = () =>
  toast.error('This could not be opened', {
    // A menu and what it holds may both miss theirs.
    id: 'unopened',
    description: 'Check your connection and try again. If Marquelo has just been updated, reload the page.',
    action: { label: 'Reload', onClick: () => browser.reload() },
  })
