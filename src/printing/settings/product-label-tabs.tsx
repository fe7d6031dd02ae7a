/*
 * Builds the settings tabs for product barcode and QR labels, each with a live preview of a sample
 * label. The fields and the preview are not wired to each other: fields write to the shared form,
 * LivePreview reads it and passes the settings to the preview component, which turns them into a
 * layout and a label. Both tabs draw the same BarcodeLabel and share their wording fields, while
 * the prefixes "barcode_label" and "qr_label" keep their settings apart.
 */
import { memo } from 'react'
import { documentStoreName } from '@/data/settings/settings'
import { BarcodeLabel } from '@/printing/documents/barcode-label'
import { barcodeLabelLayout, labelSize, qrLabelLayout } from '@/printing/layout/label-layout'
import { labelParts } from '@/printing/layout/label-parts'
import { ALIGN_OPTIONS } from '@/printing/layout/print-options'
import { printType } from '@/printing/layout/print-type'
import { readPositive } from '@/printing/layout/read-setting'
import { Section } from '@/ui/settings/settings-card'
import { LivePreview, type PreviewProps } from './live-preview'
import { ChoiceSetting, NumberSetting, Pairs, SwitchSetting, TextSetting, usePrintForm } from './print-form'
import { SAMPLE_PRODUCT } from './samples'
import { PaperSizeFields, TypographyFields } from './shared-fields'
import { Switches } from './switches'
import { LabelSheetPreview, TabLayout } from './tab-layout'

/**
 * Shared by both tabs, so it must hold true for bars and squares alike, as must the two texts
 * below.
 */
const TYPOGRAPHY = 'Face, weight and ink for everything printed on this label.'
const UNIT = "The product's unit of measure — “1 pcs”, “50gm”. Only prints when the product has one."
const BORDER = 'The cut rail around the label. Turn off for pre-cut sticker sheets.'

/**
 * The preview gets the component itself, not a finished element, because LivePreview has to supply
 * the settings. Shared fields are told the prefix only, while the single fields name their setting
 * in full, and a name of the wrong kind fails the type check.
 */
export const BarcodeTab = () => (
  <TabLayout preview={<LivePreview of={BarcodePreview} />}>
    <Section title="Paper & size" />
    <PaperSizeFields label="barcode_label" />
    <Section title="Typography" description={TYPOGRAPHY} />
    <TypographyFields document="barcode_label" thermal />
    <Section
      title="Barcode"
      description="Scannability is bar height × bar width. If a handheld reader needs two passes, this is the number to raise."
    />
    <Switches>
      <NumberSetting
        name="barcode_label_bar_height_mm"
        label="Bar height (mm)"
        hint="A physical height — the bars fill the label's width, this sets how tall they are."
        min={5}
        max={40}
        decimals={1}
      />
      <SwitchSetting
        name="barcode_label_show_value"
        label="Digits under the bars"
        hint="The encoded value in text, so it can be typed in when a scan fails. Off frees the space for taller bars."
      />
    </Switches>
    <Section title="Content" description="Fewer lines means a bigger, easier-to-scan barcode." />
    <Switches>
      <SwitchSetting name="barcode_label_show_name" label="Product name" hint="The line above the barcode." />
      <SwitchSetting
        name="barcode_label_show_sku"
        label="SKU"
        hint="Hidden anyway when the SKU is what the barcode already encodes."
      />
      <SwitchSetting
        name="barcode_label_show_price"
        label="Price"
        hint="Leave off if prices change more often than you reprint labels."
      />
      <SwitchSetting name="barcode_label_show_unit" label="Unit" hint={UNIT} />
      <SwitchSetting
        name="barcode_label_show_store_name"
        label="Store name"
        hint="Your name across the top of every shelf label."
      />
      <SwitchSetting name="barcode_label_show_border" label="Label border" hint={BORDER} />
    </Switches>
    <Wording
      label="barcode_label"
      header="A small line above everything else."
      footer="A small line under the price."
    />
  </TabLayout>
)

/**
 * Follows the barcode tab's order, but its names are not a mere swap of prefix: the text of the
 * code is switched by qr_label_show_code here and by barcode_label_show_value there. Square takes
 * the place of the bar height, and Wording goes without hints for the header and footer.
 */
export const QrTab = () => (
  <TabLayout preview={<LivePreview of={QrPreview} />}>
    <Section title="Paper & size" />
    <PaperSizeFields label="qr_label" />
    <Section title="Typography" description={TYPOGRAPHY} />
    <TypographyFields document="qr_label" thermal />
    <Section title="QR code" description="The square itself, and where the text sits relative to it." />
    <Square />
    <Section title="Content" />
    <Switches>
      <SwitchSetting name="qr_label_show_name" label="Product name" hint="The first line beside the QR." />
      <SwitchSetting
        name="qr_label_show_sku"
        label="SKU"
        hint="Hidden anyway when the SKU is what the QR already encodes."
      />
      <SwitchSetting
        name="qr_label_show_price"
        label="Price"
        hint="A discounted product prints both — old price struck through, sale price bold."
      />
      <SwitchSetting name="qr_label_show_unit" label="Unit" hint={UNIT} />
      <SwitchSetting
        name="qr_label_show_code"
        label="Code under the QR"
        hint="The encoded value in text, so it can be typed in when a scan fails."
      />
      <SwitchSetting
        name="qr_label_show_store_name"
        label="Store name"
        hint="Your name across the top of every label."
      />
      <SwitchSetting name="qr_label_show_border" label="Label border" hint={BORDER} className="col-span-full" />
    </Switches>
    <Wording label="qr_label" />
  </TabLayout>
)

/**
 * These values are what the form stores. Square compares the setting with 'stacked' to choose a
 * hint, so a renamed value has to change there too.
 */
const QR_LAYOUT_OPTIONS = [
  { value: 'side', label: 'Beside the text — QR left, details right' },
  { value: 'stacked', label: 'Above the text — QR on top, details under' },
]

/**
 * Watching the arrangement draws this again when it changes, which swaps the hint under the
 * alignment. The alignment stays open to edits in both arrangements, so a choice made for
 * 'stacked' is not lost by a switch to 'side' and back. The hook sits inside a prop but runs on
 * every render, so the order of hooks holds.
 */
const Square = () => (
  <Pairs>
    <NumberSetting
      name="qr_label_size_mm"
      label="QR size (mm)"
      hint="The printed square's edge. Under ~10 mm a phone camera struggles at arm's length."
      min={8}
      max={60}
      decimals={1}
    />
    <ChoiceSetting
      name="qr_label_layout"
      label="Arrangement"
      hint="A narrow square sticker usually wants the QR stacked above the text."
      options={QR_LAYOUT_OPTIONS}
    />
    <ChoiceSetting
      name="qr_label_qr_align"
      label="QR alignment"
      hint={
        usePrintForm().watch('qr_label_layout') === 'stacked'
          ? 'Where the square sits above the text.'
          : 'Only applies to the stacked arrangement — beside the text the code is pinned left by definition.'
      }
      options={ALIGN_OPTIONS}
    />
  </Pairs>
)

interface WordingProps {
  /**
   * Exactly these two prefixes, rather than any string, let TypeScript work out the full setting
   * names below and check them.
   */
  label: 'barcode_label' | 'qr_label'
  /**
   * Hints for the two lines; the QR tab gives neither.
   */
  header?: string
  footer?: string
}

/**
 * Joins the prefix with three endings that both kinds of label have: "qr_label" gives
 * qr_label_price_prefix, qr_label_header_text and qr_label_footer_text. A further kind of label
 * would need all three as text settings before its prefix could be used here.
 */
const Wording = ({ label, header, footer }: WordingProps) => (
  <>
    <Section title="Wording" description="Cleared fields simply print nothing." />
    <Pairs>
      <TextSetting
        name={`${label}_price_prefix`}
        label="Price prefix"
        hint="Printed before the amount — “MRP”, “Price”."
        placeholder="MRP"
        maxLength={12}
      />
      <TextSetting name={`${label}_header_text`} label="Header line" hint={header} maxLength={60} />
      <TextSetting
        name={`${label}_footer_text`}
        label="Footer line"
        hint={footer}
        maxLength={60}
        className="col-span-full"
      />
    </Pairs>
  </>
)

/**
 * The memo is what makes the deferred settings in LivePreview pay off. On a keystroke React first
 * renders with the old settings object, and the memo skips the sheet; the costly drawing follows
 * in a later render that typing can interrupt. Without it the sheet would be drawn in the first
 * render too.
 */
const BarcodePreview = memo(function BarcodePreview({ settings }: PreviewProps) {
  // One layout serves the sheet and the label's size and type size, so the two can't disagree.
  const layout = barcodeLabelLayout(settings)
  return (
    <LabelSheetPreview
      layout={layout}
      label={
        <BarcodeLabel
          {...SAMPLE_PRODUCT}
          storeName={documentStoreName(settings)}
          size={labelSize(layout)}
          fontPt={layout.fontPt}
          parts={labelParts(settings, 'barcode')}
          type={printType(settings, 'barcode_label')}
        />
      }
    />
  )
})

/**
 * Draws the same label component as the bars do, switched by symbology. The kind is named in two
 * ways that must match: labelParts takes 'qr', while printType takes the prefix 'qr_label'.
 */
const QrPreview = memo(function QrPreview({ settings }: PreviewProps) {
  // The edge of the square is read apart from this layout. It goes through readPositive together
  // with 22, not straight to the label, because the form holds null while the size field is empty.
  const layout = qrLabelLayout(settings)
  return (
    <LabelSheetPreview
      layout={layout}
      label={
        <BarcodeLabel
          {...SAMPLE_PRODUCT}
          symbology="qr"
          qrSizeMm={readPositive(settings.qr_label_size_mm, 22)}
          storeName={documentStoreName(settings)}
          size={labelSize(layout)}
          fontPt={layout.fontPt}
          parts={labelParts(settings, 'qr')}
          type={printType(settings, 'qr_label')}
        />
      }
    />
  )
})
