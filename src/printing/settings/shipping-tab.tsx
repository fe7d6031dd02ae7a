import { memo } from 'react'
import { ShippingLabelDocument } from '@/printing/documents/shipping-label-document'
import { shippingLabelLayout } from '@/printing/layout/label-layout'
import { ALIGN_OPTIONS } from '@/printing/layout/print-options'
import { printType } from '@/printing/layout/print-type'
import { shippingLabelParts } from '@/printing/layout/shipping-label-parts'
import { Section } from '@/ui/settings/settings-card'
import { LivePreview, type PreviewProps } from './live-preview'
import { ChoiceSetting, NumberSetting, Pairs, SwitchSetting, TextSetting, usePrintForm } from './print-form'
import { SAMPLE_PARCEL } from './samples'
import { PaperSizeFields, TypographyFields } from './shared-fields'
import { Switches } from './switches'
import { LabelSheetPreview, TabLayout } from './tab-layout'

export const ShippingTab = () => (
  <TabLayout preview={<LivePreview of={Preview} />}>
    <Section
      title="Paper & size"
      description="A thermal roll always prints one label per page. Pick Custom for sticker stock that isn't a standard size."
    />
    <PaperSizeFields label="shipping_label" />
    <Section title="Typography" description="Face, weight and ink for everything printed on this label." />
    <TypographyFields document="shipping_label" thermal />
    <Section
      title="Blocks"
      description="Turn off anything the courier doesn't need — the address block takes the space back."
    />
    <Blocks />
    <Section
      title="Wording"
      description="The label is read by a rider, not by you — print it in the language they read. Cleared fields fall back to the English default."
    />
    <Pairs>
      <TextSetting name="shipping_label_from_text" label="“From” caption" placeholder="From" maxLength={40} />
      <TextSetting name="shipping_label_to_text" label="“Deliver to” caption" placeholder="Deliver to" maxLength={40} />
      <TextSetting
        name="shipping_label_cod_text"
        label="Cash-on-delivery caption"
        placeholder="Cash on delivery"
        maxLength={40}
      />
      <TextSetting name="shipping_label_prepaid_text" label="Prepaid caption" placeholder="Prepaid" maxLength={40} />
      <TextSetting
        name="shipping_label_footer_text"
        label="Footer line"
        hint="A standing note along the bottom — “do not accept if the seal is broken”. Blank prints nothing."
        placeholder="Do not accept if the seal is broken"
        maxLength={120}
        className="col-span-full"
      />
    </Pairs>
  </TabLayout>
)

function Blocks() {
  const { watch } = usePrintForm()
  return (
    <Switches>
      <SwitchSetting
        name="shipping_label_show_from"
        label="Sender block"
        hint="Your store name at the top of the label, so a returned parcel knows where to go."
      />
      <SwitchSetting
        name="shipping_label_show_logo"
        label="Store logo"
        hint="Prints your invoice logo next to the store name — or your store logo when no invoice one is set."
      />
      <SwitchSetting
        name="shipping_label_show_store_phone"
        label="Store phone"
        hint="From Store Profile, under the sender name."
      />
      <SwitchSetting
        name="shipping_label_show_store_address"
        label="Store address"
        hint="The full return address. Off by default — it costs two lines the recipient's address usually wants."
      />
      <SwitchSetting name="shipping_label_show_date" label="Order date" hint="Top right of the label." />
      <SwitchSetting
        name="shipping_label_show_order_number"
        label="Order number"
        hint="Bottom left, next to the tracking line."
      />
      <SwitchSetting
        name="shipping_label_show_tracking"
        label="Courier tracking number"
        hint="Only prints once the order has actually been dispatched."
      />
      <SwitchSetting
        name="shipping_label_show_cod"
        label="Collect-on-delivery box"
        hint="The boxed amount the rider collects — or “do not collect” on a prepaid parcel."
      />
      <SwitchSetting
        name="shipping_label_show_order_total"
        label="Order value"
        hint="What the parcel is worth, separate from what to collect. Off by default — on a prepaid order this is the only place the amount appears."
      />
      <SwitchSetting
        name="shipping_label_show_notes"
        label="Order note"
        hint="Delivery instructions from the order — “call on arrival”. Clamped to two lines so it can't push the address off the label."
      />
      <SwitchSetting
        name="shipping_label_show_items"
        label="Packing list"
        hint="Product name × quantity, so the recipient can check the parcel at the door. Turning this on makes the Shipping Labels page fetch line items."
      />
      {watch('shipping_label_show_items') && (
        <NumberSetting
          name="shipping_label_items_limit"
          label="Most lines to print"
          hint="Anything past this prints as “+N more”, so a large order can't push the address off the label."
          min={1}
          max={20}
        />
      )}
      <SwitchSetting
        name="shipping_label_show_border"
        label="Label border"
        hint="The cut rail around the label. Turn off for pre-cut sticker stock."
      />
      <SwitchSetting
        name="shipping_label_show_qr"
        label="Order QR code"
        hint="Scans to the order's public status page — live tracking, and Pay now while there's a due."
      />
      {watch('shipping_label_show_qr') && (
        <>
          <NumberSetting
            name="shipping_label_qr_size_mm"
            label="QR size (mm)"
            hint="A physical size, so it stays scannable when you shrink the text. Under ~12 mm a phone camera struggles at arm's length."
            min={10}
            max={40}
            decimals={1}
          />
          <ChoiceSetting
            name="shipping_label_qr_align"
            label="QR alignment"
            hint="Which side of the bottom row the code takes. Centre puts it on its own line under the order details."
            options={ALIGN_OPTIONS}
          />
        </>
      )}
    </Switches>
  )
}

const Preview = memo(function Preview({ settings, detailsUrl }: PreviewProps) {
  const layout = shippingLabelLayout(settings)
  return (
    <LabelSheetPreview
      layout={layout}
      label={
        <ShippingLabelDocument
          order={SAMPLE_PARCEL}
          detailsUrl={detailsUrl}
          layout={layout}
          parts={shippingLabelParts(settings)}
          type={printType(settings, 'shipping_label')}
        />
      }
    />
  )
})
