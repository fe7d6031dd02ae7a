import { registerPlugin } from '@capacitor/core'

interface PrinterPlugin {
  printWebView(job: { name: string }): Promise<void>
}

const plugin = registerPlugin<PrinterPlugin>('Printer')

export const printer = {
  /** Prints the page as it stands, and is done when the phone's print dialog has closed. */
  printPage: (name: string) => plugin.printWebView({ name }),
}
