/*
 * Draws one invoice three times from the same props: in the scrolling preview, in the sheet for
 * the printer and in the sheet handed out through `copy`. A single layout from the shop's settings
 * gives both the print rule and the capture sheet their measures, so the two agree.
 */
import type { Ref } from 'react'
import { useSettings } from '@/data/settings/settings'
import { invoiceLayout } from '@/printing/layout/invoice-layout'
import { pageRule } from '@/printing/layout/sheet'
import { CaptureSheet, PrintSheet } from '@/printing/print/sheets'
import { InvoiceDocument, type InvoiceDocumentProps } from './invoice-document'
import { InvoicePreview } from './invoice-preview'

/** An invoice in a dialog, with the sheet that prints. `copy` gets the element from which files are made. */
export function PrintedInvoice({ copy, ...invoice }: InvoiceDocumentProps & { copy: Ref<HTMLDivElement> }) {
  // Undefined goes in here until the settings have loaded.
  const layout = invoiceLayout(useSettings().data?.data)
  return (
    <>
      <InvoicePreview>
        <InvoiceDocument {...invoice} />
      </InvoicePreview>
      <PrintSheet id="order-invoice-print" rule={pageRule(layout)}>
        <InvoiceDocument {...invoice} />
      </PrintSheet>
      <CaptureSheet ref={copy} widthMm={layout.paperWidthMm} marginMm={layout.marginMm}>
        <InvoiceDocument {...invoice} />
      </CaptureSheet>
    </>
  )
}
