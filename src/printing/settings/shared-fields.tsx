import { PRINT_FONT_OPTIONS } from '@/printing/layout/print-fonts'
import { ALIGN_OPTIONS, PAPER_OPTIONS, WEIGHT_OPTIONS } from '@/printing/layout/print-options'
import type { PrintedDocument } from '@/printing/layout/print-type'
import { ColorField } from '@/ui/editor/color-field'
import { ChoiceSetting, NumberSetting, Pairs, PaperSetting, usePrintForm } from './print-form'

/** What the fields of each kind of label offer. */
const LABEL_FIELD_LIMITS = {
  shipping_label: { maxColumns: 4, heightMin: 30, heightMax: 297, fontMin: 6, fontMax: 14 },
  barcode_label: { maxColumns: 6, heightMin: 15, heightMax: 150, fontMin: 5, fontMax: 16 },
  qr_label: { maxColumns: 6, heightMin: 15, heightMax: 150, fontMin: 5, fontMax: 16 },
}

export type LabelKind = keyof typeof LABEL_FIELD_LIMITS

/** The sheet or roll that labels of one kind are printed on. */
export function PaperSizeFields({ label }: { label: LabelKind }) {
  const isCustom = usePrintForm().watch(`${label}_paper`) === 'custom'
  const { maxColumns, heightMin, heightMax, fontMin, fontMax } = LABEL_FIELD_LIMITS[label]
  return (
    <Pairs>
      <PaperSetting
        name={`${label}_paper`}
        options={PAPER_OPTIONS}
        hint="Sheets, thermal rolls and die-cut sticker stock. Type to search."
      />
      {isCustom && (
        <>
          <NumberSetting name={`${label}_paper_width_mm`} label="Paper width (mm)" min={20} max={1000} decimals={2} />
          <NumberSetting
            name={`${label}_paper_height_mm`}
            label="Paper height (mm)"
            hint="Measure the actual sheet or roll cut, not the printable area."
            min={20}
            max={2000}
            decimals={2}
          />
        </>
      )}
      <NumberSetting
        name={`${label}_margin_mm`}
        label="Page margin (mm)"
        hint="Whitespace around the whole sheet."
        min={0}
        max={30}
        decimals={1}
      />
      <NumberSetting
        name={`${label}_columns`}
        label="Labels per row"
        hint="Ignored on a thermal roll — one label fills the page."
        min={1}
        max={maxColumns}
      />
      <NumberSetting
        name={`${label}_height_mm`}
        label="Label height (mm)"
        hint="One label per page on a thermal roll; on a sheet it is the row height."
        min={heightMin}
        max={heightMax}
        decimals={1}
      />
      <NumberSetting
        name={`${label}_gap_mm`}
        label="Gap between labels (mm)"
        hint="Whitespace between rows to cut along. Set to 0 for pre-cut sticker stock."
        min={0}
        max={20}
        decimals={1}
      />
      <NumberSetting
        name={`${label}_font_pt`}
        label="Text size (pt)"
        hint="Every line on the label scales from this — one number, not a size per field."
        min={fontMin}
        max={fontMax}
        decimals={1}
      />
      <ChoiceSetting
        name={`${label}_align`}
        label="Text alignment"
        hint="How the label's text block sits within the label."
        options={ALIGN_OPTIONS}
      />
    </Pairs>
  )
}

interface TypographyFieldsProps {
  document: PrintedDocument
  /** It mostly leaves a thermal printer. */
  thermal?: boolean
}

export function TypographyFields({ document, thermal = false }: TypographyFieldsProps) {
  const { watch, value } = usePrintForm()
  const font = PRINT_FONT_OPTIONS.find((option) => option.value === watch(`${document}_font`))
  const color = value(`${document}_text_color`)
  return (
    <Pairs>
      <ChoiceSetting
        name={`${document}_font`}
        label="Font"
        hint={
          font && !font.bangla
            ? 'This face has no Bengali glyphs — Bangla text falls back to another font.'
            : 'System default needs no download and prints fastest. The rest are fetched once, when chosen.'
        }
        options={PRINT_FONT_OPTIONS}
      />
      <ChoiceSetting
        name={`${document}_font_weight`}
        label="Text weight"
        hint="Moves the whole document, headings included. Raise it if your printer comes out faint."
        options={WEIGHT_OPTIONS}
      />
      <OpaqueColor
        title="Text colour"
        label="Text"
        hint={
          thermal
            ? 'Applies to text only — barcodes and QR codes always print black. A thermal printer burns black regardless, so this only shows on a laser or inkjet.'
            : 'Applies to text only — barcodes and QR codes always print black, so they stay scannable.'
        }
        {...color}
      />
    </Pairs>
  )
}

interface OpaqueColorProps {
  title: string
  label: string
  hint: string
  value: string
  onChange: (color: string) => void
}

/** Ink has no transparency. */
export const OpaqueColor = ({ title, label, hint, value, onChange }: OpaqueColorProps) => (
  <div className="col-span-full grid gap-1.5">
    <p className="text-table font-medium text-heading">{title}</p>
    <ColorField label={label} value={value} onChange={(color) => onChange(color.slice(0, 7))} />
    <p className="text-small text-muted-text">{hint}</p>
  </div>
)
