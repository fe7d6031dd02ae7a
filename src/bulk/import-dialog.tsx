/*
 * Shows the dialog in which somebody downloads an example or chooses a file to import. A chosen
 * file goes through importFile, and its result decides which of the parent's handlers runs: one
 * for rows that are ready, one for a list whose columns still need names. The dialog itself keeps
 * only whether a file is being read; whether it is open belongs to the parent.
 */
import { FileSpreadsheet, LoaderCircle, Upload } from 'lucide-react'
import { type ChangeEvent, type ReactNode, useRef, useState } from 'react'
import type { BulkConfig } from '@/data/bulk/bulk-entry'
import { Button } from '@/ui/base/button'
import { Dialog, DialogContent, DialogDescription, DialogHeader, DialogTitle } from '@/ui/overlay/dialog'
import type { BroughtList } from './brought-list'
import { downloadCsvExample, downloadExcelExample, downloadJsonExample } from './example-files'
import { importFile } from './import-file'
import type { ImportedTable } from './read-table'

interface ImportDialogProps {
  open: boolean
  onOpenChange: (open: boolean) => void
  config: BulkConfig
  /**
   * Takes rows that are already read into the grid's columns.
   */
  onImport: (table: ImportedTable) => void
  /** Takes a list whose columns somebody has to name. */
  onAsk: (list: BroughtList) => void
}

export function ImportDialog({ open, onOpenChange, config, onImport, onAsk }: ImportDialogProps) {
  // The file input is visually hidden and out of the tab order, so the visible button opens it
  // through this ref.
  const chooser = useRef<HTMLInputElement>(null)
  // While true, the button is disabled, so a second file cannot be started through it before the
  // first is read.
  const [isReading, setReading] = useState(false)

  const choose = async ({ target }: ChangeEvent<HTMLInputElement>) => {
    // The file has to be taken before the value is cleared, because clearing empties the input's
    // file list.
    const file = target.files?.[0]
    // The same file can be chosen again.
    target.value = ''
    // Nothing is chosen when the file picker gives back an empty list.
    if (!file) return
    setReading(true)
    // No try is needed around this call: importFile catches failed reads, shows the reason in a
    // toast and answers undefined. The next line is therefore reached after a failure too, and the
    // button works again.
    const brought = await importFile(file, config)
    setReading(false)
    // The dialog stays open after a failure, so another file or an example is still at hand.
    if (!brought) return
    onOpenChange(false)
    // Only a finished table has the property "rows"; the other list has "columns" in its place.
    // The check also narrows the type for each handler.
    if ('rows' in brought) onImport(brought)
    else onAsk(brought)
  }

  return (
    <Dialog open={open} onOpenChange={onOpenChange} busy={isReading}>
      <DialogContent className="max-w-xl">
        <DialogHeader>
          <DialogTitle className="flex items-center gap-2">
            <FileSpreadsheet aria-hidden className="size-4.5 shrink-0 text-muted-text" />
            Import {config.entityLabel}s from Excel, CSV or JSON
          </DialogTitle>
          <DialogDescription>
            Rows land in the grid below, where every field is validated before anything is created.
          </DialogDescription>
        </DialogHeader>
        <Step title="1. Start from an example">
          <p className="text-table text-muted-text">
            Each example ships several demo rows covering the common cases — keep the header row (the importer matches
            your columns by name, in any order) and replace the demo rows with your data. The JSON example carries the
            full row shape, including nested fields.
          </p>
          <div className="flex flex-wrap gap-2 max-md:*:flex-1">
            <Button variant="outline" size="sm" onClick={() => downloadExcelExample(config)}>
              Excel example (.xlsx)
            </Button>
            <Button variant="outline" size="sm" onClick={() => downloadCsvExample(config)}>
              CSV example (.csv)
            </Button>
            <Button variant="outline" size="sm" onClick={() => downloadJsonExample(config)}>
              JSON example (.json)
            </Button>
          </div>
        </Step>
        <Step title="2. Upload your file">
          <input
            ref={chooser}
            type="file"
            accept=".xlsx,.xls,.csv,.txt,.json"
            aria-label="File to import"
            tabIndex={-1}
            className="sr-only"
            onChange={choose}
          />
          <button
            type="button"
            disabled={isReading}
            onClick={() => chooser.current?.click()}
            className="flex flex-col items-center gap-0.5 rounded-control border border-input border-dashed px-4 py-6 text-muted-text text-small enabled:hover:bg-muted"
          >
            {isReading ? (
              <LoaderCircle aria-hidden className="mb-1 size-5 animate-spin" />
            ) : (
              <Upload aria-hidden className="mb-1 size-5" />
            )}
            <span className="font-medium text-body text-heading">{isReading ? 'Reading file…' : 'Choose a file'}</span>
            {!isReading && '.xlsx, .xls, .csv or .json'}
          </button>
        </Step>
        <p className="text-muted-text text-small">
          Need variants or other nested fields? Upload a <b className="font-medium">.json</b> file (full row shape, see
          the example above) — or add a <b className="font-medium">Variants</b> column to your spreadsheet holding a
          JSON array per row.
        </p>
      </DialogContent>
    </Dialog>
  )
}

/**
 * Declared below the dialog that uses it, which works because the constant is read only when the
 * dialog renders, after the module has loaded.
 */
const Step = ({ title, children }: { title: string; children: ReactNode }) => (
  <section className="grid gap-2">
    <h3 className="font-medium text-heading">{title}</h3>
    {children}
  </section>
)
