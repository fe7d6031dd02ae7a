import type { ComponentProps, ReactNode } from 'react'
import { isForbidden } from '@/lib/api'
import { Field } from '@/ui/base/field'
import { LoadFailed } from '@/ui/base/load-failed'
import type { PartRead } from '@/ui/base/part-read'
import { Combobox } from '@/ui/picker/combobox'

interface Listed {
  id: number
  name: string
  is_active: boolean
}

interface ListFieldProps<Row extends Listed>
  extends Pick<
    ComponentProps<typeof Combobox>,
    'value' | 'onChange' | 'placeholder' | 'onCreateNew' | 'createLabel' | 'createRight'
  > {
  label: string
  /** What is read, as in "Brands could not be loaded". */
  what: string
  read: PartRead & { data: { data: Row[] } | undefined }
  labelOf?: (row: Row) => string
  /** Leaves out what was switched off, unless it is chosen already. */
  onlyActive?: boolean
  error?: ReactNode
}

/** One record out of a list of the shop. What is chosen stays, even where the list doesn't hold it. */
export const ListField = <Row extends Listed>({
  label,
  what,
  read,
  labelOf = ({ name }) => name,
  onlyActive = false,
  error,
  ...picker
}: ListFieldProps<Row>) => {
  // Who may not see a list is told so where its entries would stand.
  const hasFailed = read.isLoadingError && !isForbidden(read.error)
  return (
    <Field
      label={label}
      // Nobody can mend a choice whose list is missing.
      error={hasFailed ? undefined : error}
      hint={hasFailed && <LoadFailed form="line" what={what} read={read} />}
    >
      <Combobox
        {...picker}
        disabled={hasFailed}
        read={read}
        options={(read.data?.data ?? [])
          .filter((row) => !onlyActive || row.is_active || String(row.id) === picker.value)
          .map((row) => ({ value: String(row.id), label: labelOf(row), names: [row.name] }))}
      />
    </Field>
  )
}
