import type { Ref } from 'react'
import { useSettings } from '@/data/settings'
import { receiptLayout, receiptPageRule } from '@/printing/layout/receipt-layout'
import { CaptureSheet } from '@/printing/print/sheets'
import { ReceiptDocument, type ReceiptDocumentProps } from './receipt-document'

/** A receipt in a dialog: it prints where it stands. `copy` gets the element from which files are made. */
export function PrintedReceipt({ copy, ...receipt }: ReceiptDocumentProps & { copy: Ref<HTMLDivElement> }) {
  const layout = receiptLayout(useSettings().data?.data)
  return (
    <div className="overflow-x-auto rounded-control border bg-background p-3">
      <style>{receiptPageRule(layout)}</style>
      <div
        className="light mx-auto border bg-card"
        style={{ width: `${layout.widthMm}mm`, padding: `${Math.max(3, layout.marginMm)}mm ${layout.marginMm}mm` }}
      >
        <div data-print>
          <ReceiptDocument {...receipt} />
        </div>
      </div>
      <CaptureSheet ref={copy} widthMm={layout.widthMm} marginMm={layout.marginMm}>
        <ReceiptDocument {...receipt} id="pos-receipt-capture" />
      </CaptureSheet>
    </div>
  )
}
