import { useId, useState } from 'react'
import {
  type PurchaseOrder,
  type PurchaseOrderItem,
  usePurchaseOrder,
  useReceivePurchaseOrder,
} from '@/data/inventory/purchase-orders'
import { differ } from '@/data/lay-over'
import { isUnanswered, tellUnsent } from '@/data/lost-answer'
import { untilSeen } from '@/data/query'
import { toast } from '@/lib/toast'
import { Field } from '@/ui/base/field'
import { Switch } from '@/ui/base/switch'
import { DatePicker } from '@/ui/date/date-picker'
import { useRecordForm } from '@/ui/form/record-form'
import { nextOnEnter } from '@/ui/input/next-on-enter'
import { QuantityInput } from '@/ui/input/quantity-input'
import { FormSheet } from '@/ui/overlay/form-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { BARCODE_TYPED, isBarcode } from '@/ui/scan/barcode'
import { TableBody, TableCell, TableHead, TableHeader, TableRow } from '@/ui/table/table'
import { openLines, receiptOf, receiptRules, startReceipt } from './goods-receipt'
import { SheetTable } from './sheet-table'

interface ReceiveGoodsSheetProps extends OverlayProps {
  order: PurchaseOrder
}

/** Takes in what has come of an order: everything, or some units of some lines. */
export default function ReceiveGoodsSheet({ open, onOpenChange, order: latest }: ReceiveGoodsSheetProps) {
  const receive = useReceivePurchaseOrder()
  /**
   * The order as it was when a receipt was sent that has no answer yet. By now it may hold these goods: from what then
   * remains, the next try would be another receipt, and count besides.
   */
  const [sent, setSent] = useState<PurchaseOrder>()
  const order = sent ?? latest
  // What was typed outlives a look at the order behind the sheet. After a receipt it begins with what remains.
  const form = useRecordForm({ open, rules: receiptRules, start: () => startReceipt(order), keep: true })
  const lines = openLines(order.items)
  const read = usePurchaseOrder(latest.id)
  /** Whether what stands here still is all that is left: what a colleague has taken in would else come in twice. */
  const isAsShown = async () => {
    const { data, error, isSuccess } = await read.refetch()
    if (!isSuccess) tellUnsent(error, 'Not received yet: what is left could not be read. Try again.')
    else if (differ(leftOf(data.data), leftOf(order)))
      toast.error('A colleague has received goods of this order meanwhile. Check what is left.')
    else return true
    return false
  }
  const all = form.value('receive_all')
  return (
    <FormSheet
      open={open}
      onOpenChange={onOpenChange}
      className="max-w-lg"
      title="Receive goods"
      description={`Record received quantities for ${order.reference_number}.`}
      form={form}
      asks={false}
      saveLabel="Confirm receipt"
      saveDisabled={lines.length === 0}
      onSubmit={async (entries) => {
        const body = receiptOf(order.items, entries)
        if (!body) {
          toast.error('Enter at least one quantity to receive')
          return false
        }
        if (!sent && !(await isAsShown())) return untilSeen()
        setSent(order)
        return receive.mutateAsync(
          { id: order.id, body },
          { onSettled: (_, error) => !isUnanswered(error) && setSent(undefined) },
        )
      }}
    >
      <div className="flex items-center justify-between gap-4">
        <div>
          <p className="text-table font-medium text-heading">Receive everything remaining</p>
          <p className="text-small text-muted-text">Fully receive every open line.</p>
        </div>
        <Switch aria-label="Receive all" checked={all.value} onCheckedChange={all.onChange} />
      </div>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: hears the fields inside */}
      <div onKeyDown={nextOnEnter}>
        {/* The head stays below the sheet's own while many lines scroll. */}
        <SheetTable className="md:*:overflow-visible md:[&_th]:sticky md:[&_th]:top-14.5 md:[&_th]:z-5 md:[&_th]:bg-card">
          <TableHeader>
            <TableRow>
              <TableHead>Product</TableHead>
              <TableHead className="text-end">Remaining</TableHead>
              <TableHead className="text-end">Receive</TableHead>
            </TableRow>
          </TableHeader>
          <TableBody>
            {lines.length === 0 && (
              <TableRow>
                <TableCell colSpan={3} className="text-muted-text">
                  Nothing left to receive.
                </TableCell>
              </TableRow>
            )}
            {lines.map((item) => (
              <Line
                key={item.id}
                item={item}
                all={all.value}
                quantity={form.value(`lines.${item.id}.quantity`)}
                expiry={form.value(`lines.${item.id}.expiry_date`)}
              />
            ))}
          </TableBody>
        </SheetTable>
      </div>
    </FormSheet>
  )
}

const leftOf = ({ items }: PurchaseOrder) => items.map(({ id, remaining_quantity }) => [id, remaining_quantity])

interface Entry {
  value: string
  onChange: (value: string) => void
}

interface LineProps {
  item: PurchaseOrderItem
  /** All that remains is taken in, whatever was typed. */
  all: boolean
  quantity: Entry
  expiry: Entry
}

/** The order takes in no more than was ordered. */
const tooMany = ({ remaining_quantity }: PurchaseOrderItem, surplus: number) =>
  `Left to receive: ${remaining_quantity}. Take the other ${surplus} in with Quick receive.`

function Line({ item, all, quantity, expiry }: LineProps) {
  const name = item.product_name || `#${item.product_id}`
  const surplus = Number(quantity.value) - item.remaining_quantity
  const error = !all && (isBarcode(quantity.value) ? BARCODE_TYPED : surplus > 0 && tooMany(item, surplus))
  const errorId = useId()
  return (
    <TableRow>
      <TableCell className="py-3">
        <p className="font-medium text-pretty text-heading">{name}</p>
        {error && (
          <p id={errorId} role="alert" className="text-small text-pretty text-destructive">
            {error}
          </p>
        )}
        {item.tracks_expiry && (
          <Field label={<span className="text-small font-normal text-muted-text">Expiry date</span>} className="mt-2">
            <DatePicker {...expiry} className="h-control-small max-w-40 px-2.5 text-table" />
          </Field>
        )}
      </TableCell>
      <TableCell className="py-3 text-end tabular-nums">{item.remaining_quantity}</TableCell>
      <TableCell className="py-1.5">
        <QuantityInput
          aria-label={`Receive ${name}`}
          aria-describedby={error ? errorId : undefined}
          aria-invalid={Boolean(error) || undefined}
          disabled={all}
          placeholder="0"
          value={all ? String(item.remaining_quantity) : quantity.value}
          onChange={quantity.onChange}
          className="h-control-small w-22 scroll-mt-32 scroll-mb-24 md:text-table"
        />
      </TableCell>
    </TableRow>
  )
}
