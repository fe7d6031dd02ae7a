import type { Ref } from 'react'
import { useSettings } from '@/data/settings/settings'
import { receiptLayout } from '@/printing/layout/receipt-layout'
import { CaptureSheet } from '@/printing/print/sheets'
import { ReceiptDocument, type ReceiptDocumentProps } from './receipt-document'
import { Slip } from './slip'

/** A receipt in a dialog: it prints where it stands. `copy` gets the element from which files are made. */
export function PrintedReceipt({ copy, ...receipt }: ReceiptDocumentProps & { copy: Ref<HTMLDivElement> }) {
  const layout = receiptLayout(useSettings().data?.data)
  return (
    <>
      <Slip layout={layout}>
        <ReceiptDocument {...receipt} />
      </Slip>
      <CaptureSheet ref={copy} widthMm={layout.widthMm} marginMm={layout.marginMm}>
        <ReceiptDocument {...receipt} id="pos-receipt-capture" />
      </CaptureSheet>
    </>
  )
}
