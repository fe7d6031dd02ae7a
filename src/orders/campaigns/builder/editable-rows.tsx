import { Plus, Trash2 } from 'lucide-react'
import type { ReactNode } from 'react'
import { Button } from '@/ui/base/button'
import { cn } from '@/ui/cn'

interface EditableRowsProps<Row> {
  value: Row[]
  onChange: (rows: Row[]) => void
  /** What a row is called: "video". */
  noun: string
  /** What a new one holds. */
  blank: Row
  max: number
  canAdd?: boolean
  canRemove?: boolean
  /** Rules between rows of several fields. */
  ruled?: boolean
  children: (row: Row, change: (changes: Row) => void) => ReactNode
}

/** A short list that grows and shrinks by its own buttons. */
export const EditableRows = <Row,>({
  value,
  onChange,
  noun,
  blank,
  max,
  canAdd = true,
  canRemove = true,
  ruled = false,
  children,
}: EditableRowsProps<Row>) => (
  <>
    {value.length > 0 && (
      <ul className={ruled ? 'divide-y border-y' : 'grid gap-2'}>
        {value.map((row, index) => {
          const remove = `Remove ${noun} ${index + 1}`
          return (
            // biome-ignore lint/suspicious/noArrayIndexKey: the fields hold no state of their own
            <li key={index} className={cn('flex items-start gap-1', ruled && 'py-3')}>
              <div className="min-w-0 flex-1">
                {children(row, (changed) => onChange(value.map((one, at) => (at === index ? changed : one))))}
              </div>
              {canRemove && (
                <Button
                  variant="ghost"
                  size="icon"
                  aria-label={remove}
                  onClick={() => onChange(value.filter((_, at) => at !== index))}
                  className="-mr-2 text-muted-text"
                >
                  <Trash2 aria-hidden />
                </Button>
              )}
            </li>
          )
        })}
      </ul>
    )}
    {canAdd && (
      <Button
        variant="outline"
        size="sm"
        disabled={value.length >= max}
        onClick={() => onChange([...value, blank])}
        className="justify-self-start"
      >
        <Plus aria-hidden />
        Add {noun}
      </Button>
    )}
  </>
)
