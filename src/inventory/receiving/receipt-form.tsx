import { Package } from 'lucide-react'
import type { KeyboardEvent } from 'react'
import type { Product } from '@/data/catalogue/products'
import { useReceiveStock } from '@/data/inventory/inventory'
import { useWarehouses } from '@/data/inventory/warehouses'
import { WarehousePicker } from '@/inventory/goods/warehouse-picker'
import { toast } from '@/lib/toast'
import { Button } from '@/ui/base/button'
import { Card } from '@/ui/base/card'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { Textarea } from '@/ui/base/textarea'
import { DatePicker } from '@/ui/date/date-picker'
import { PageFoot } from '@/ui/form/page-foot'
import { useRecordForm } from '@/ui/form/record-form'
import { nextOnEnter } from '@/ui/input/next-on-enter'
import { Select, SelectContent, SelectItem, SelectTrigger, SelectValue } from '@/ui/picker/select'
import { NO_ENTRIES, readReceipt } from './receipt'

interface ReceiptFormProps {
  product: Product
  /** The variant whose own code was scanned. */
  variantId?: number
  /** It outlives the product, since most goods of a delivery go to one place. */
  warehouse: { value: string; onChange: (id: string) => void }
  onChangeProduct: () => void
  onReceived: () => void
}

/** How much of a product has come, and where it goes. Enter takes it in. */
export function ReceiptForm({ product, variantId, warehouse, onChangeProduct, onReceived }: ReceiptFormProps) {
  const warehouses = useWarehouses()
  const receive = useReceiveStock({
    done: (_, { quantity }) => `Received ${quantity} × ${product.name}.`,
    failed: 'Receiving failed.',
  })
  const form = useRecordForm({ start: () => ({ ...NO_ENTRIES, product_variant_id: String(variantId ?? '') }) })
  const { variants } = product
  /**
   * Dates can't be added later, so here Enter first leads to them, and to the serial numbers. What is wrong with the
   * quantity is told at once, as when the next code was scanned into it.
   */
  const leadOn = (event: KeyboardEvent<HTMLElement>) => {
    if (!(product.tracks_expiry || product.tracks_serial) || 'refusal' in readReceipt(product, form.getValues())) return
    nextOnEnter(event, () => event.currentTarget.querySelector<HTMLElement>('button, textarea')?.focus())
  }
  return (
    <form
      noValidate
      onSubmit={async (event) => {
        const isReceived = await form.submit(event, (entries) => {
          const read = readReceipt(product, entries)
          if ('body' in read)
            return receive.mutateAsync({ ...read.body, warehouse_id: Number(warehouse.value) || null })
          toast.error(read.refusal)
          return false
        })
        if (isReceived) onReceived()
      }}
    >
      <Card className="max-md:mb-16">
        <div className="flex items-start justify-between gap-3 border-b py-3 pr-2 pl-3">
          <div className="min-w-0">
            <h2 className="font-semibold wrap-anywhere text-heading">{product.name}</h2>
            <p className="text-table text-muted-text tabular-nums">{product.barcode || product.sku}</p>
          </div>
          <Button variant="ghost" size="sm" className="-my-1 text-primary" onClick={onChangeProduct}>
            Change product
          </Button>
        </div>
        <fieldset disabled={form.isSending} className="grid min-w-0 grid-cols-2 items-start gap-x-3 gap-y-3.5 p-3">
          {variants.length > 0 && (
            <Field label="Variant" className="col-span-2" {...form.error('product_variant_id')}>
              <VariantSelect
                variants={variants}
                autoFocus={variantId === undefined}
                {...form.value('product_variant_id')}
              />
            </Field>
          )}
          {warehouses.data?.data.length !== 0 && (
            <Field label="Warehouse" className="col-span-2">
              <WarehousePicker {...warehouse} />
            </Field>
          )}
          {/* biome-ignore lint/a11y/noStaticElementInteractions: hears the fields inside */}
          <div className="contents" onKeyDown={leadOn}>
            <Field label="Quantity" className="col-span-2" {...form.error('quantity')}>
              <Input
                autoFocus={variants.length === 0 || variantId !== undefined}
                inputMode="numeric"
                autoComplete="off"
                placeholder="0"
                className="h-14 text-right text-title-large font-semibold tabular-nums"
                {...form.text('quantity')}
              />
            </Field>
            {product.tracks_expiry && (
              <>
                <Field label="Batch / lot number" {...form.error('lot_number')}>
                  <Input autoComplete="off" placeholder="Optional" {...form.text('lot_number')} />
                </Field>
                <Field label="Expiry date" {...form.error('expiry_date')}>
                  <DatePicker {...form.value('expiry_date')} />
                </Field>
              </>
            )}
            {product.tracks_serial && (
              <Field
                label="Serial / IMEI numbers (one per line)"
                hint="Already received by purchase order? Use “New serial” under “Serial / IMEI”, or the stock doubles."
                className="col-span-2"
                {...form.error('serials')}
              >
                <Textarea rows={4} placeholder="Scan each unit — one serial per line" {...form.text('serials')} />
              </Field>
            )}
          </div>
        </fieldset>
      </Card>
      <PageFoot
        // The page is short: on phones the button would else lie in the middle of the screen.
        className="max-md:fixed max-md:inset-x-0 max-md:m-0 max-md:*:flex-1 md:static md:m-0 md:mt-3 md:border-0 md:p-0"
      >
        {/* Without the warehouses nobody could say where the goods went. */}
        <Button type="submit" loading={form.isSending} disabled={!warehouses.data}>
          {!form.isSending && <Package aria-hidden />}
          {form.isSending ? 'Receiving…' : 'Receive stock'}
        </Button>
      </PageFoot>
    </form>
  )
}

interface VariantSelectProps {
  variants: Product['variants']
  value: string
  onChange: (id: string) => void
  autoFocus: boolean
  id?: string
}

const VariantSelect = ({ variants, value, onChange, autoFocus, ...field }: VariantSelectProps) => (
  <Select {...field} value={value} onValueChange={onChange}>
    <SelectTrigger autoFocus={autoFocus}>
      <SelectValue placeholder="Select variant" />
    </SelectTrigger>
    <SelectContent>
      {variants.map(({ id, name }) => (
        <SelectItem key={id} value={String(id)}>
          {name}
        </SelectItem>
      ))}
    </SelectContent>
  </Select>
)
