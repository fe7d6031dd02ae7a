import type { ReactNode } from 'react'
import { type ReceiptLayout, receiptPageRule } from '@/printing/layout/receipt-layout'

/** Paper of the shop's receipt printer, shown as it will print. */
export const Slip = ({ layout, children }: { layout: ReceiptLayout; children: ReactNode }) => (
  <div className="overflow-x-auto rounded-control border bg-background p-3">
    <style>{receiptPageRule(layout)}</style>
    <div
      className="light mx-auto border bg-card"
      style={{ width: `${layout.widthMm}mm`, padding: `${Math.max(3, layout.marginMm)}mm ${layout.marginMm}mm` }}
    >
      <div data-print>{children}</div>
    </div>
  </div>
)
