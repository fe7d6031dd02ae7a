import { printer } from '@/lib/native/printer'
import { toast } from '@/lib/toast'

const nextFrame = () => new Promise(requestAnimationFrame)

/** Sends whatever the page prints to the phone's printer. Answers the way back to the web view's own printing. */
export function printByPhone() {
  const own = window.print
  let isPrinting = false
  window.print = async () => {
    if (isPrinting) return
    isPrinting = true
    // Screens with a print layout put it on at this event, and need two frames to be drawn in it.
    window.dispatchEvent(new Event('beforeprint'))
    await nextFrame()
    await nextFrame()
    try {
      await printer.printPage(document.title || 'Marquelo')
    } catch {
      toast.error('Could not open the printer')
    }
    isPrinting = false
    window.dispatchEvent(new Event('afterprint'))
  }
  return () => {
    window.print = own
  }
}
