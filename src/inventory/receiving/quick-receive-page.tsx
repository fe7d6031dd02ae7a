import { ArrowRight, Lock } from 'lucide-react'
import { useRef, useState } from 'react'
import { BoughtGoodsNote } from '@/books/entries/bought-goods-note'
import { findProducts, type Product, useFoundProducts } from '@/data/catalogue/products'
import { errorText } from '@/lib/api'
import { Link } from '@/lib/navigation'
import { toast } from '@/lib/toast'
import { Button } from '@/ui/base/button'
import { Can } from '@/ui/base/can'
import { Card } from '@/ui/base/card'
import { EmptyState } from '@/ui/base/empty-state'
import { LoadFailed } from '@/ui/base/load-failed'
import { PageHeader } from '@/ui/base/page-header'
import { useDebouncedValue } from '@/ui/debounced-value'
import { ScanInput } from '@/ui/scan/scan-input'
import { findScanned } from './receipt'
import { ReceiptForm } from './receipt-form'

/** Goods that nobody had ordered come in one after the other, with a scanner and the keyboard. */
export default function QuickReceivePage() {
  const [search, setSearch] = useState('')
  const [chosen, setChosen] = useState<{ product: Product; variantId?: number; scan: number }>()
  const [warehouse, setWarehouse] = useState('')
  const scanBox = useRef<HTMLInputElement>(null)
  const scans = useRef(0)

  const choose = (product: Product, variantId?: number) => {
    // An answer that is still on its way must not take this product's place.
    scans.current++
    setChosen({ product, variantId, scan: scans.current })
    setSearch('')
  }
  const release = () => {
    setChosen(undefined)
    scanBox.current?.focus()
  }
  const lookUp = async (code: string) => {
    const scan = ++scans.current
    try {
      const { data: found } = await findProducts(code)
      if (scan !== scans.current) return
      const scanned = findScanned(found, code)
      if (scanned) return choose(scanned.product, scanned.variantId)
      toast.error(found.length === 0 ? 'No product matches that code.' : 'Multiple matches — pick from the list.')
      if (found.length > 0) setSearch(code)
    } catch (error) {
      if (scan === scans.current) toast.error(errorText(error, 'Lookup failed.'))
    }
  }
  return (
    <>
      <PageHeader
        title="Quick receive"
        description="For stock arriving with no purchase order — scan a product, enter the quantity, done."
        actions={
          <Can ability="purchasing.view">
            <Button
              asChild
              variant="outline"
              size="sm"
              className="h-auto min-h-control-small max-w-full flex-none! py-1 text-start whitespace-normal"
            >
              <Link href="/dashboard/purchase-orders">
                Receiving against a PO instead? <ArrowRight aria-hidden />
              </Link>
            </Button>
          </Can>
        }
      />
      <Can
        ability="inventory.update"
        fallback={
          <EmptyState
            icon={Lock}
            title="You can't take goods in"
            description='That needs the right "Stock: Edit". Ask whoever looks after the roles.'
          />
        }
      >
        <div className="grid max-w-2xl gap-3">
          <Card className="overflow-clip">
            <div className="p-3">
              <ScanInput
                ref={scanBox}
                autoFocus
                aria-label="Scan or search a product to receive"
                placeholder="Scan a barcode or search by name / SKU…"
                value={search}
                onChange={setSearch}
                onScan={lookUp}
              />
            </div>
            {!chosen && search.trim() && <Matches search={search.trim()} onChoose={choose} />}
          </Card>
          {chosen && (
            <ReceiptForm
              key={chosen.scan}
              product={chosen.product}
              variantId={chosen.variantId}
              warehouse={{ value: warehouse, onChange: setWarehouse }}
              onChangeProduct={release}
              onReceived={release}
            />
          )}
          <BoughtGoodsNote>This changes only the stock, not the books.</BoughtGoodsNote>
        </div>
      </Can>
    </>
  )
}

const SHOWN = 8

function Matches({ search, onChoose }: { search: string; onChoose: (product: Product) => void }) {
  const read = useFoundProducts(useDebouncedValue(search))
  if (read.isLoadingError) {
    return <LoadFailed form="notice" what="Products" read={read} className="m-3 mt-0" />
  }
  return (
    <ul className="divide-y border-t empty:hidden">
      {read.data?.data.length === 0 && <li className="p-3 text-muted-text">No results.</li>}
      {read.data?.data.slice(0, SHOWN).map((product) => (
        <li key={product.id}>
          <button
            type="button"
            onClick={() => onChoose(product)}
            className="flex min-h-12 w-full items-center gap-3 px-3 py-1.5 text-start hover:bg-muted md:min-h-10"
          >
            <span className="line-clamp-2 min-w-0 flex-1 font-medium text-heading">{product.name}</span>
            <span className="text-table text-muted-text tabular-nums">{product.barcode || product.sku}</span>
          </button>
        </li>
      ))}
    </ul>
  )
}
