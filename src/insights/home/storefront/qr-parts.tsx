/*
 * Shows the shop's code in a frame, and builds the sheet for paper around it. Unlike the drawn
 * poster, the sheet is ordinary markup, so a long name or address wraps instead of shrinking. A
 * shop without an address still gets its sheet, with the name but no code.
 */
import { PrintSheet } from '@/printing/print/sheets'
import { QrCode } from '@/ui/figures/qr-code'
import type { Storefront } from './storefront'

/**
 * The size is meant for the code alone; padding and border come on top.
 */
export const FramedQr = ({ address, size }: { address: string; size: number }) => (
  <span className="light shrink-0 rounded-control border bg-card p-2">
    <QrCode value={address} size={size} />
  </span>
)

/** The sheet that the browser prints of the home page, whoever asks for it. */
export const QrPosterPrintView = ({ name, address }: Storefront) => (
  <PrintSheet rule="@page { margin: 12mm }" className="font-sans text-heading">
    <div className="mx-auto grid max-w-120 break-inside-avoid justify-items-center rounded-card border p-8 text-center">
      {address && <FramedQr address={address} size={200} />}
      <p className="mt-6 text-title-large font-semibold text-balance wrap-anywhere">{name}</p>
      <p className="mt-1 font-mono text-small wrap-anywhere">{address}</p>
      <div className="mt-8 flex w-full items-end justify-between gap-4 border-t pt-6 text-small">
        <div className="text-left">
          <p className="font-semibold">Scan to visit your store</p>
          <p>Share your store with customers instantly</p>
        </div>
        <div className="shrink-0 text-right">
          <p>POWERED BY</p>
          <p className="font-semibold">Marquelo</p>
        </div>
      </div>
    </div>
  </PrintSheet>
)
