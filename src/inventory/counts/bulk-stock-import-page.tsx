import { FileSpreadsheet, LoaderCircle, Upload } from 'lucide-react'
import { useDeferredValue, useMemo, useRef, useState } from 'react'
import { useWarehouses } from '@/data/inventory/warehouses'
import { toast } from '@/lib/toast'
import { Button } from '@/ui/base/button'
import { Card } from '@/ui/base/card'
import { LoadFailed } from '@/ui/base/load-failed'
import { PageHeader } from '@/ui/base/page-header'
import { Textarea } from '@/ui/base/textarea'
import { useDebouncedValue } from '@/ui/debounced-value'
import { UnsavedWork } from '@/ui/form/unsaved-work'
import { ImportPreview } from './import-preview'
import { checkLine, type Goods, readLines } from './import-rows'
import { useKnownSkus } from './known-skus'
import { useStockImport } from './use-stock-import'

/** Changes the stock of many products at once, one line each. What can't be applied stays in the box. */
export default function BulkStockImportPage() {
  const [text, setText] = useState('')
  const file = useRef<HTMLInputElement>(null)
  const { progress, run } = useStockImport()

  const { heading, lines } = useMemo(() => readLines(text), [text])
  const settled = useDebouncedValue(lines)
  const wanted = useMemo(
    () => [...new Set(settled.map(({ sku }) => sku.toLowerCase()))].filter(Boolean).sort(),
    [settled],
  )
  const skus = useKnownSkus(wanted)
  const warehouses = useWarehouses()
  const rows = useMemo(() => {
    const places = warehouses.data?.data.flatMap(({ id, name, code }) =>
      [name, code].filter((one) => one !== null).map((one) => [one.toLowerCase(), id] as const),
    )
    const lookup = { skus: skus.data ?? new Map<string, Goods>(), warehouses: places && new Map(places) }
    return lines.map((line) => checkLine(line, lookup))
  }, [lines, skus.data, warehouses.data])
  const shown = useDeferredValue(rows)

  const valid = rows.filter((row) => row.body)
  const faulty = rows.filter((row) => row.error)
  const unread = [
    { what: 'Products', read: skus },
    { what: 'Warehouses', read: warehouses },
  ].find(({ read }) => read.isLoadingError)

  const apply = async () => {
    if (valid.length === 0) return toast.error('No valid rows to import')
    const left = new Set(await run(valid))
    const kept = rows.filter((row) => !row.body || left.has(row)).map((row) => row.text)
    setText(kept.length > 0 ? [heading, ...kept].filter((line) => line !== undefined).join('\n') : '')
  }
  return (
    <>
      <UnsavedWork
        when={progress !== undefined}
        title="Leave during the import?"
        description="Rows go on being applied, but those that fail will be lost."
        confirmLabel="Leave"
      />
      <PageHeader
        title="Bulk stock import"
        description="Upload a CSV (sku, warehouse, quantity) to adjust stock in bulk. Positive adds, negative removes."
        breadcrumbs={[{ label: 'Inventory', href: '/dashboard/inventory' }, { label: 'Import' }]}
      />
      <Card className="grid gap-3 p-4">
        <input
          ref={file}
          type="file"
          accept=".csv,text/csv"
          aria-label="CSV file"
          className="hidden"
          onChange={async ({ target }) => {
            const chosen = target.files?.[0]
            // The same file can be chosen again once it was mended.
            target.value = ''
            if (chosen) setText(await chosen.text())
          }}
        />
        <Button
          variant="outline"
          className="justify-self-start"
          disabled={progress !== undefined}
          onClick={() => file.current?.click()}
        >
          <FileSpreadsheet aria-hidden />
          Choose CSV file
        </Button>
        <Textarea
          rows={8}
          aria-label="Stock changes"
          placeholder={'sku,warehouse,quantity\nELE-WEB-9015,Main Warehouse,10'}
          spellCheck={false}
          readOnly={progress !== undefined}
          value={text}
          onChange={(event) => setText(event.target.value)}
          className="font-mono md:text-table"
        />
        {unread && <LoadFailed form="notice" what={unread.what} read={unread.read} />}
        <div className="flex flex-wrap items-center gap-x-4 gap-y-2">
          <Button disabled={valid.length === 0 || progress !== undefined} onClick={apply}>
            {progress ? <LoaderCircle aria-hidden className="animate-spin" /> : <Upload aria-hidden />}
            {progress ? `Importing ${progress.done}/${progress.total}…` : `Import ${valid.length} valid row(s)`}
          </Button>
          {rows.length > 0 && (
            <p role="status" className="text-table text-muted-text tabular-nums">
              {`${valid.length} valid · ${faulty.length} error(s)`}
            </p>
          )}
        </div>
      </Card>
      {shown.length > 0 && <ImportPreview rows={shown} />}
    </>
  )
}
