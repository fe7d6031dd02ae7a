import { Fragment } from 'react'
import { type Consignment, useConfirmReturnReceived } from '@/data/delivery/consignments'
import { useOrder } from '@/data/orders/orders'
import { toast } from '@/lib/toast'
import { useRecordForm } from '@/ui/form/record-form'
import { nextOnEnter } from '@/ui/input/next-on-enter'
import { QuantityInput } from '@/ui/input/quantity-input'
import { FormDialog } from '@/ui/overlay/form-dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { BARCODE_TYPED } from '@/ui/scan/barcode'
import { holdsBarcode, mostOf, NOTHING, type ReturnedUnits, returnedLines } from './returned-units'

const STATES = [
  ['restocked', 'Restocked'],
  ['damaged', 'Damaged'],
] as const

/** Takes a returned parcel back: some of it for the shelf, some of it damaged. */
export default function ReturnReceivedDialog({ consignment, ...dialog }: OverlayProps & { consignment: Consignment }) {
  const read = useOrder(consignment.order_id)
  const receive = useConfirmReturnReceived()
  const form = useRecordForm({ open: dialog.open, read, start: () => ({ units: {} as ReturnedUnits }) })
  const { value: units, onChange } = form.value('units')

  const confirm = () => {
    const returned = form.getValues('units')
    const isScanned = holdsBarcode(returned)
    const lineBreakdown = returnedLines(returned)
    if (!isScanned && lineBreakdown.length > 0) {
      return receive.mutateAsync({ consignmentId: consignment.id, lineBreakdown })
    }
    toast.error(isScanned ? BARCODE_TYPED : 'Enter at least one restocked or damaged quantity')
    return false
  }
  return (
    <FormDialog
      {...dialog}
      title={`Confirm return received — order #${consignment.order_number ?? '—'}`}
      description="For each item, enter how many units are back on the shelf vs. damaged. Leave both at 0 to skip a line entirely."
      form={form}
      what="The order"
      onSubmit={confirm}
      submitLabel="Confirm return received"
      className="max-w-xl"
    >
      {/* biome-ignore lint/a11y/noStaticElementInteractions: hears the fields inside */}
      <div className="grid grid-cols-[minmax(0,1fr)_5rem_5rem] items-center gap-2 text-table" onKeyDown={nextOnEnter}>
        <div
          aria-hidden
          className="col-span-full grid grid-cols-[inherit] gap-2 border-b pb-1.5 text-small text-muted-text"
        >
          {STATES.map(([state, label], index) => (
            <span key={state} className={index === 0 ? 'col-start-2 text-end' : 'text-end'}>
              {label}
            </span>
          ))}
        </div>
        {read.data?.data.items.map((item) => {
          const returned = units[item.id] ?? NOTHING
          const left = item.quantity - (item.returned ?? 0)
          return (
            <Fragment key={item.id}>
              <p>
                <span className="font-medium text-heading">{item.name}</span>{' '}
                <span className="text-muted-text">
                  (ordered {item.quantity}
                  {left < item.quantity && `, ${item.quantity - left} already back`})
                </span>
              </p>
              {STATES.map(([state, label]) => (
                <QuantityInput
                  key={state}
                  aria-label={`${label}: ${item.name}`}
                  max={mostOf(returned, left, state)}
                  disabled={left === 0}
                  value={returned[state]}
                  onChange={(typed) => onChange({ ...units, [item.id]: { ...returned, [state]: typed } })}
                />
              ))}
            </Fragment>
          )
        })}
      </div>
    </FormDialog>
  )
}
