import { useWarehouses } from '@/data/inventory/warehouses'
import { LoadFailed } from '@/ui/base/load-failed'
import { Combobox } from '@/ui/picker/combobox'

interface WarehousePickerProps {
  /** The id as text; empty while none is chosen. */
  value: string
  onChange: (id: string) => void
  placeholder?: string
  loadingText?: string
  /** Leaves out the codes, where there is little room. */
  short?: boolean
  /** The id of a warehouse that is not on offer. */
  except?: string
  clearable?: boolean
  id?: string
  'aria-invalid'?: boolean
  'aria-describedby'?: string
}

/** Any warehouse of the shop. Where none is needed, leaving it empty means the default one. */
export function WarehousePicker({
  placeholder = 'Default warehouse',
  loadingText = 'Loading warehouses…',
  short = false,
  except,
  ...picker
}: WarehousePickerProps) {
  const read = useWarehouses()
  if (read.isLoadingError) return <LoadFailed form="notice" what="Warehouses" read={read} />
  return (
    <Combobox
      {...picker}
      read={read}
      options={(read.data?.data ?? [])
        .map(({ id, name, code }) => ({ value: String(id), label: code && !short ? `${name} (${code})` : name }))
        .filter(({ value }) => value !== except)}
      placeholder={read.isLoading ? loadingText : placeholder}
    />
  )
}
