import type { ComponentProps, ReactNode } from 'react'
import { isForbidden } from '@/lib/api'
import { Field } from '@/ui/base/field'
import { LoadFailed } from '@/ui/base/load-failed'
import type { PartRead } from '@/ui/base/part-read'
import { Combobox } from '@/ui/picker/combobox'

interface ListFieldProps<Row extends { id: number; name: string }>
  extends Pick<ComponentProps<typeof Combobox>, 'value' | 'onChange' | 'placeholder' | 'onCreateNew' | 'createLabel'> {
  label: string
  /** What is read, as in "Brands could not be loaded". */
  what: string
  read: PartRead & { data: { data: Row[] } | undefined }
  labelOf?: (row: Row) => string
  /** Leaves out what can't be chosen any more, unless it is chosen already. */
  isOffered?: (row: Row) => boolean
  error?: ReactNode
}

/** One record out of a list of the shop. What is chosen stays, even where the list doesn't hold it. */
export const ListField = <Row extends { id: number; name: string }>({
  label,
  what,
  read,
  labelOf = ({ name }) => name,
  isOffered = () => true,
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
          .filter((row) => isOffered(row) || String(row.id) === picker.value)
          .map((row) => ({ value: String(row.id), label: labelOf(row) }))}
      />
    </Field>
  )
}
