import { type ReactNode, useId } from 'react'
import { STOCK_STATUSES, type StockStatus } from '@/data/catalogue/products'
import { Field } from '@/ui/base/field'
import { Label } from '@/ui/base/label'
import { Switch } from '@/ui/base/switch'
import { cn } from '@/ui/cn'
import { NumberInput } from '@/ui/input/number-input'
import { OptionSelect } from '@/ui/picker/option-select'

const STOCK_STATUS_LABELS: Record<StockStatus, string> = {
  in_stock: 'In Stock',
  out_of_stock: 'Out of Stock',
}

/** What is written down as first stock gets no dates, and would never expire. */
export const openingHint = ({
  track_inventory,
  tracks_expiry,
}: {
  track_inventory: boolean
  tracks_expiry: boolean | null
}) =>
  track_inventory && tracks_expiry
    ? 'Leave the stock at 0, and receive the goods with their dates under “Quick receive”.'
    : undefined

export interface InventorySettingsValue {
  track_inventory: boolean
  tracks_expiry: boolean
  tracks_serial: boolean
  /** Counts while the stock is not tracked. */
  stock_status: StockStatus
  /** As typed. */
  low_stock_threshold: string
}

interface InventorySettingsProps {
  value: InventorySettingsValue
  /** Gets only what has changed. */
  onChange: (changes: Partial<InventorySettingsValue>) => void
  className?: string
}

/** How the stock of one product is counted. What doesn't apply is hidden, and keeps its value. */
export const InventorySettings = ({ value, onChange, className }: InventorySettingsProps) => (
  <div className={cn('@container', className)}>
    <Setting
      title="Track Inventory"
      text="Deduct stock automatically on each sale and warn on low levels."
      label="Track inventory"
      checked={value.track_inventory}
      onChange={(track_inventory) => onChange({ track_inventory })}
    />
    {value.track_inventory ? (
      <div className="grid divide-y border-t @2xl:grid-cols-3 @2xl:divide-x @2xl:divide-y-0">
        <Setting
          title="Track Expiry / Batches"
          text="For perishables — capture batch & expiry, pick oldest first."
          label="Track expiry and batches"
          checked={value.tracks_expiry}
          onChange={(tracks_expiry) => onChange({ tracks_expiry })}
        />
        <Setting
          title="Track Serial / IMEI"
          text="For high-value units — capture serial per item, with warranty."
          label="Track serial numbers"
          checked={value.tracks_serial}
          onChange={(tracks_serial) => onChange({ tracks_serial })}
        />
        <Threshold
          value={value.low_stock_threshold}
          onChange={(low_stock_threshold) => onChange({ low_stock_threshold })}
        />
      </div>
    ) : (
      <div className="border-t px-3 pt-3 pb-4 md:px-4">
        <Field label="Stock Status" className="@2xl:max-w-56">
          <OptionSelect
            options={STOCK_STATUSES.map((status) => ({ value: status, label: STOCK_STATUS_LABELS[status] }))}
            value={value.stock_status}
            onChange={(stock_status) => onChange({ stock_status })}
          />
        </Field>
      </div>
    )}
  </div>
)

interface SettingProps {
  title: string
  text: ReactNode
  /** The switch's name for screen readers. */
  label: string
  checked: boolean
  onChange: (checked: boolean) => void
}

const Setting = ({ title, text, label, checked, onChange }: SettingProps) => (
  <div className="flex items-center justify-between gap-4 px-3 py-3 md:px-4">
    <div className="min-w-0">
      <h3 className="font-medium text-heading">{title}</h3>
      <p className="text-small text-pretty text-muted-text">{text}</p>
    </div>
    <Switch aria-label={label} checked={checked} onCheckedChange={onChange} />
  </div>
)

function Threshold({ value, onChange }: { value: string; onChange: (value: string) => void }) {
  const id = useId()
  return (
    <div className="flex items-center justify-between gap-4 px-3 py-3 md:px-4">
      <Label htmlFor={id} className="text-body">
        Low Stock Threshold
      </Label>
      <NumberInput id={id} placeholder="5" value={value} onChange={onChange} className="w-18" />
    </div>
  )
}
