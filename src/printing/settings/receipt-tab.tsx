import { memo } from 'react'
import { ReceiptDocument } from '@/printing/documents/receipt-document'
import { ALIGN_OPTIONS, RECEIPT_DOCUMENT_OPTIONS } from '@/printing/layout/print-options'
import { printType } from '@/printing/layout/print-type'
import { receiptLayout, receiptParts } from '@/printing/layout/receipt-layout'
import { RECEIPT_PAPER_OPTIONS } from '@/printing/layout/receipt-papers'
import { Button } from '@/ui/base/button'
import { Section } from '@/ui/settings/settings-card'
import { LivePreview, type PreviewProps } from './live-preview'
import {
  ChoiceSetting,
  NumberSetting,
  Pairs,
  PaperSetting,
  SwitchSetting,
  TextSetting,
  usePrintForm,
} from './print-form'
import { SAMPLE_SALE } from './samples'
import { TypographyFields } from './shared-fields'
import { Switches } from './switches'
import { PreviewNote, TabLayout } from './tab-layout'

export function ReceiptTab({ onInvoice }: { onInvoice: () => void }) {
  const printsInvoice = usePrintForm().watch('receipt_document') === 'invoice'
  return (
    <TabLayout preview={!printsInvoice && <LivePreview of={Preview} />}>
      <Section title="Document" description="What the register prints when a sale completes." />
      <Pairs>
        <ChoiceSetting
          name="receipt_document"
          label="Print after a sale"
          options={RECEIPT_DOCUMENT_OPTIONS}
          className="col-span-full"
        />
      </Pairs>
      {printsInvoice ? (
        <p className="p-4 text-table text-muted-text">
          The invoice is shaped by the{' '}
          <Button variant="link" size="sm" onClick={onInvoice}>
            Invoice customization
          </Button>{' '}
          tab — paper, type, branding and blocks. Nothing below applies while the register prints an invoice.
        </p>
      ) : (
        <ReceiptFields />
      )}
    </TabLayout>
  )
}

const ReceiptFields = () => (
  <>
    <Section
      title="Paper"
      description="A receipt roll is one slip per page — it only has a width. The length is however long the sale is, and the printer cuts there."
    />
    <Roll />
    <Section
      title="Typography"
      description="Monospace is the classic till slip; the other faces read larger at the same size."
    />
    <TypographyFields document="receipt" thermal />
    <Section title="Content" />
    <Content />
    <Section title="Wording" description="Cleared fields simply print nothing." />
    <Pairs>
      <TextSetting
        name="receipt_title"
        label="Slip heading"
        hint="Under the store name — “Sales Receipt”, “Cash Memo”."
        placeholder="Sales Receipt"
        maxLength={60}
      />
      <TextSetting
        name="receipt_qr_caption"
        label="QR caption"
        hint="“& pay the balance” is appended automatically when the sale still owes."
        placeholder="Scan to view this order"
        maxLength={120}
      />
      <TextSetting
        name="receipt_header_text"
        label="Notice above the items"
        hint="A standing line — “no exchange without this receipt”."
        maxLength={120}
        className="col-span-full"
      />
      <TextSetting
        name="receipt_footer_text"
        label="Footer line"
        hint="Blank prints nothing above the Marquelo mark."
        placeholder="Thank you for your purchase!"
        maxLength={120}
        className="col-span-full"
      />
    </Pairs>
  </>
)

function Roll() {
  const isCustom = usePrintForm().watch('receipt_paper') === 'custom'
  return (
    <Pairs>
      <PaperSetting
        name="receipt_paper"
        options={RECEIPT_PAPER_OPTIONS}
        hint="Continuous roll widths, or a cut sheet for an office printer."
        className={isCustom ? undefined : 'col-span-full'}
      />
      {isCustom && (
        <NumberSetting
          name="receipt_width_mm"
          label="Roll width (mm)"
          hint="Measure the roll itself, not the printable area. Everything on the slip scales with this."
          min={40}
          max={250}
          decimals={1}
        />
      )}
      <NumberSetting
        name="receipt_margin_mm"
        label="Page margin (mm)"
        hint="Whitespace the printer keeps clear at each edge."
        min={0}
        max={15}
        decimals={1}
      />
      <NumberSetting
        name="receipt_font_scale"
        label="Text size"
        hint="The slip sizes itself from the roll width. This nudges that fit — 1 is automatic, 1.3 prints noticeably larger."
        min={0.7}
        max={1.6}
        decimals={2}
      />
    </Pairs>
  )
}

function Content() {
  const hasCode = usePrintForm().watch('receipt_show_qr')
  return (
    <Switches>
      <SwitchSetting
        name="receipt_show_logo"
        label="Store logo"
        hint="Prints your invoice logo above the store name — or your store logo when no invoice one is set."
      />
      <SwitchSetting
        name="receipt_show_store_info"
        label="Store address & contact"
        hint="The address, phone and email from Store Profile, under the store name."
      />
      <SwitchSetting
        name="receipt_show_customer"
        label="Customer"
        hint="Name and phone of the customer the sale was rung up for. Nothing prints on a walk-in sale."
      />
      <SwitchSetting
        name="receipt_show_cashier"
        label="Served by"
        hint="Which staff member rang the sale up — useful when a slip comes back with a query."
      />
      <SwitchSetting
        name="receipt_show_sku"
        label="Item SKUs"
        hint="The SKU under each item name. Off by default — it doubles the length of the item block."
      />
      <SwitchSetting
        name="receipt_show_order_barcode"
        label="Order barcode"
        hint="The order number as scannable bars, so a return is scanned back in at the till instead of typed."
      />
      <SwitchSetting
        name="receipt_show_qr"
        label="Order QR code"
        hint="Scans to the order's public status page — live tracking, and Pay now while there's a due."
        className={hasCode ? undefined : 'col-span-full'}
      />
      {hasCode && (
        <ChoiceSetting
          name="receipt_qr_align"
          label="QR alignment"
          hint="Where the code sits across the slip."
          options={ALIGN_OPTIONS}
        />
      )}
    </Switches>
  )
}

const Preview = memo(function Preview({ settings, detailsUrl }: PreviewProps) {
  const layout = receiptLayout(settings)
  return (
    <>
      <div className="max-w-[360px] overflow-x-auto rounded-control bg-background p-3">
        <div
          className="light mx-auto bg-card"
          style={{ width: `${layout.widthMm}mm`, padding: `${Math.max(3, layout.marginMm)}mm ${layout.marginMm}mm` }}
        >
          <ReceiptDocument
            {...SAMPLE_SALE}
            detailsUrl={detailsUrl}
            layout={layout}
            parts={receiptParts(settings)}
            type={printType(settings, 'receipt', 'mono')}
          />
        </div>
      </div>
      <PreviewNote>
        {layout.widthMm} mm roll · {layout.contentWidthMm} mm printable
      </PreviewNote>
    </>
  )
})
