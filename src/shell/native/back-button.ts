import { app } from '@/lib/native/app'
import { history } from '@/lib/navigation'
import { closeByBack } from '@/ui/overlay/closed-by-back'

const isShown = (selector: string) => document.querySelector(selector) !== null

const OPEN_OVERLAY = [
  ...['dialog', 'alertdialog', 'menu'].map((role) => `[role=${role}][data-state=open]`),
  '[data-radix-popper-content-wrapper]',
].join()

/** The phone's back button closes what is open, else goes back, and leaves the app from its first page. */
export function goBack(canGoBack: boolean) {
  if (isShown('[data-app-update-gate]')) return
  if (isShown('[data-app-lock]')) app.exit()
  else if (isShown(OPEN_OVERLAY)) closeByBack()
  else if (canGoBack && window.location.pathname !== '/dashboard') history.back()
  else app.exit()
}
