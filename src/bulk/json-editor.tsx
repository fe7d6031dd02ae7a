/*
 * Shows the rows of the grid as JSON and writes readable edits straight back to the store. The
 * text comes from the typed draft if there is one, otherwise from the rows; the draft belongs to
 * the parent, which hands it in and gets changes through onType. Each edit is parsed, and a
 * readable list goes through keepIds before it replaces the rows. Leaving the field drops a draft
 * without faults, so the text is again what the grid gives.
 */
import { Copy, ListPlus } from 'lucide-react'
import { useMemo, useState } from 'react'
import type { BulkCells } from '@/data/bulk/bulk-entry'
import { toast } from '@/lib/toast'
import { Button } from '@/ui/base/button'
import { Textarea } from '@/ui/base/textarea'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { hasData } from './bulk-row'
import { copy } from './copy'
import { MessageBadge } from './message-badge'
import { keepIds, rowsFromJson, rowsToJson, toJson } from './row-json'
import { type RowStore, useGrid } from './row-store'

interface JsonEditorProps {
  store: RowStore
  /** What is being typed. It stays as it is until the field is left and holds no fault. */
  typed?: string
  /**
   * Called without a text, it drops the draft.
   */
  onType: (text?: string) => void
  examples?: BulkCells[]
}

/** The grid as a text. Whatever reads as a list of rows replaces the grid at once. */
export function JsonEditor({ store, typed, onType, examples = [] }: JsonEditorProps) {
  const { columns } = store.kind
  // While rows are being created their text must not bring them back.
  const { rows, isCreating: readOnly } = useGrid(store, (state) => state)
  const [asksFirst, setAsksFirst] = useState(false)
  const gridText = useMemo(() => rowsToJson(rows, columns), [rows, columns])
  // The draft wins over the grid's own text. Otherwise each key press would be laid out anew from
  // the rows it has just changed.
  const text = readOnly ? gridText : (typed ?? gridText)
  const isFaulty = rowsFromJson(text, store.kind) === undefined

  const applyJsonText = (next: string) => {
    onType(next)
    const read = rowsFromJson(next, store.kind)
    // keepIds compares with the rows the store holds at that moment, not with those of the last
    // render. A text that can't be read leaves the grid alone, and just the draft changes.
    if (read) store.change((before) => keepIds(read, before, columns))
  }
  // Replaces the whole grid, so rows with data are asked about first. The draft is dropped after
  // the text is applied, since applyJsonText sets it.
  const loadExamples = () => {
    applyJsonText(toJson(examples))
    onType(undefined)
    setAsksFirst(false)
    toast.success('Example rows loaded — edit them, or replace them with your own.')
  }

  return (
    <>
      <Textarea
        aria-label="Rows as JSON"
        aria-invalid={isFaulty || undefined}
        spellCheck={false}
        value={text}
        readOnly={readOnly}
        onChange={(event) => applyJsonText(event.target.value)}
        onBlur={() => !isFaulty && onType(undefined)}
        className="min-h-64 flex-1 resize-none font-mono text-small"
      />
      {isFaulty && <MessageBadge>Invalid JSON — expected an array of row objects</MessageBadge>}
      <div className="flex flex-wrap gap-2 max-md:*:flex-1">
        <Button variant="outline" size="sm" onClick={() => copy(text, 'Copied')}>
          <Copy aria-hidden />
          Copy Current JSON
        </Button>
        {examples.length > 0 && (
          <Button
            variant="outline"
            size="sm"
            disabled={readOnly}
            onClick={() => (rows.some((row) => hasData(row, store.kind)) ? setAsksFirst(true) : loadExamples())}
          >
            <ListPlus aria-hidden />
            Load example rows
          </Button>
        )}
      </div>
      <ConfirmDialog
        open={asksFirst}
        onOpenChange={setAsksFirst}
        title="Replace the rows in the grid?"
        description="The example rows take the place of everything in the grid."
        confirmLabel="Replace rows"
        onConfirm={loadExamples}
      />
    </>
  )
}
