import { QrCode, ScanBarcode } from 'lucide-react'
import { type CSSProperties, type ReactNode, useDeferredValue, useMemo, useState } from 'react'
import { useSettings } from '@/data/settings/settings'
import { BarcodeLabel, barsWidth } from '@/printing/documents/barcode-label'
import { barsFor } from '@/printing/documents/bars'
import {
  barcodeLabelLayout,
  type LabelSize,
  labelSize,
  layoutVars,
  qrLabelLayout,
} from '@/printing/layout/label-layout'
import { labelParts, type Symbology } from '@/printing/layout/label-parts'
import { printType } from '@/printing/layout/print-type'
import { readPositive } from '@/printing/layout/read-setting'
import { pageRule } from '@/printing/layout/sheet'
import { PrintButton } from '@/printing/print/print-button'
import { PrintSheet } from '@/printing/print/sheets'
import { WithSettings } from '@/printing/print/with-settings'
import { Card } from '@/ui/base/card'
import { PageHeader } from '@/ui/base/page-header'
import { Tabs, TabsContent, TabsList, TabsTrigger } from '@/ui/base/tabs'
import { addLines, copiesOf, encodedValue, type LabelLine } from './label-lines'
import { LineList } from './line-list'
import { ProductPicker } from './product-picker'
import { useWantedProducts } from './wanted-products'

/** Shelf and price labels for picked products. */
const BarcodeLabelsPage = () => (
  <WithSettings>
    <BarcodeLabels />
  </WithSettings>
)
export default BarcodeLabelsPage

function BarcodeLabels() {
  const [symbology, setSymbology] = useState<Symbology>('barcode')
  const [lines, setLines] = useState<LabelLine[]>([])
  const add = (added: LabelLine[]) => setLines((current) => addLines(current, added))
  const isLoading = useWantedProducts(add)

  const { layout, ...look } = useLabelLook(symbology)
  const problemOf = (line: LabelLine) => {
    if (!line.barcode && !line.sku) return 'code'
    return symbology === 'barcode' ? barsFor(encodedValue(line), barsWidth(look.size)).problem : undefined
  }
  // Thousands of labels take their time. The list stays quick meanwhile.
  const drawn = useDeferredValue(lines)
  const labels = copiesOf(drawn).map(({ key, line }) => (
    <BarcodeLabel
      key={key}
      name={line.name}
      value={encodedValue(line)}
      sku={line.sku}
      price={line.price}
      discountPrice={line.discountPrice}
      unit={line.unit}
      fontPt={layout.fontPt}
      {...look}
    />
  ))
  return (
    <>
      <PageHeader
        title="Barcode / QR"
        description="Scan or search to pick products, set label counts, then print Code 128 or QR labels."
        breadcrumbs={[
          { label: 'Inventory', href: '/dashboard/inventory', right: 'inventory.view' },
          { label: 'Barcode / QR' },
        ]}
        actions={
          <PrintButton size="default" disabled={lines.length === 0} loading={drawn !== lines}>
            {labels.length > 0 ? `Print (${labels.length})` : 'Print labels'}
          </PrintButton>
        }
      />
      <Tabs value={symbology} onValueChange={(next) => setSymbology(next as Symbology)} className="grid gap-4">
        <Card className="grid gap-3 p-4">
          <TabsList className="w-fit">
            <TabsTrigger value="barcode">
              <ScanBarcode aria-hidden />
              Barcode
            </TabsTrigger>
            <TabsTrigger value="qr">
              <QrCode aria-hidden />
              QR code
            </TabsTrigger>
          </TabsList>
          <ProductPicker onPick={add} />
        </Card>
        {lines.length > 0 && <LineList lines={lines} onChange={setLines} problemOf={problemOf} />}
        <TabsContent value={symbology}>
          {lines.length > 0 ? (
            <div className="grid grid-cols-2 gap-3 sm:grid-cols-3 lg:grid-cols-5">
              {labels.map((label) => (
                <SmallPaper key={label.key} size={look.size}>
                  {label}
                </SmallPaper>
              ))}
            </div>
          ) : (
            <p role="status" className="py-10 text-center text-muted-text">
              {isLoading ? 'Loading products…' : 'Scan or search for products to add labels.'}
            </p>
          )}
        </TabsContent>
      </Tabs>
      {labels.length > 0 && (
        <PrintSheet id="barcode-print-area" rule={pageRule(layout)} className="label-sheet" style={layoutVars(layout)}>
          {labels}
        </PrintSheet>
      )}
    </>
  )
}

/** A label as it prints, at the width of its place on the page: `--mm` is what a millimetre has become. */
const SmallPaper = ({ size: { widthMm, heightMm }, children }: { size: LabelSize; children: ReactNode }) => (
  <div
    className="@container"
    style={{ aspectRatio: `${widthMm} / ${heightMm}`, '--mm': `calc(100cqw / ${widthMm})` } as CSSProperties}
  >
    {children}
  </div>
)

/** What the shop's settings say about labels of this kind. */
function useLabelLook(symbology: Symbology) {
  const settings = useSettings().data?.data
  return useMemo(() => {
    const isQr = symbology === 'qr'
    const layout = isQr ? qrLabelLayout(settings) : barcodeLabelLayout(settings)
    return {
      layout,
      size: labelSize(layout),
      parts: labelParts(settings, symbology),
      type: printType(settings, isQr ? 'qr_label' : 'barcode_label'),
      qrSizeMm: readPositive(settings?.qr_label_size_mm, 22),
      storeName: settings?.invoice_display_name || settings?.store_title || settings?.name,
      symbology,
    }
  }, [settings, symbology])
}
