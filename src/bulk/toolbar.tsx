import { BookOpen, Braces, FileSpreadsheet, Plus, Sparkles, Trash2 } from 'lucide-react'
import { useState } from 'react'
import type { BulkConfig } from '@/data/bulk/bulk-entry'
import { countOf } from '@/lib/count-of'
import { toast } from '@/lib/toast'
import { Button, type ButtonProps } from '@/ui/base/button'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import type { BroughtList } from './brought-list'
import { ImportDialog } from './import-dialog'
import { JsonSheet, type OwnGuideline } from './json-sheet'
import type { ImportedTable } from './read-table'
import { isRepairable, useAiRepair } from './repair-rows'
import { type RowStore, useGrid } from './row-store'

interface ToolbarProps {
  store: RowStore
  config: BulkConfig
  guideline?: OwnGuideline
  onImport: (table: ImportedTable) => void
  onAsk: (list: BroughtList) => void
}

const Tool = (props: ButtonProps) => <Button variant="outline" size="sm" {...props} />

export function Toolbar({ store, config, guideline, onImport, onAsk }: ToolbarProps) {
  const [isImporting, setImporting] = useState(false)
  const [isClearing, setClearing] = useState(false)
  const [json, setJson] = useState({ open: false, tab: 'edit' })
  const { repairWithAi, isRepairing } = useAiRepair(store)
  const count = useGrid(store, ({ rows }) => rows.length)
  const repairable = useGrid(store, ({ rows }) => rows.filter((row) => isRepairable(row, store.kind.columns)).length)
  return (
    <div className="gap-2 max-md:tiles-2 md:flex md:flex-wrap">
      <Tool onClick={store.addRow}>
        <Plus aria-hidden />
        Add row
      </Tool>
      <Tool title="Import rows from an Excel (.xlsx), CSV or JSON file" onClick={() => setImporting(true)}>
        <FileSpreadsheet aria-hidden />
        Excel / CSV / JSON
      </Tool>
      <Tool onClick={() => setJson({ open: true, tab: 'edit' })}>
        <Braces aria-hidden />
        View/Edit as JSON
      </Tool>
      <Tool onClick={() => setJson({ open: true, tab: 'guideline' })}>
        <BookOpen aria-hidden />
        Import Guideline
      </Tool>
      {repairable > 0 && (
        <Tool
          title="Send the rejected rows to the AI assistant, which repairs formatting and puts them back in the grid for you to review"
          loading={isRepairing}
          onClick={repairWithAi}
        >
          {!isRepairing && <Sparkles aria-hidden className="text-primary" />}
          Fix {countOf(repairable, 'row')} with AI
        </Tool>
      )}
      {count > 0 && (
        <Tool className="text-destructive md:ml-auto" onClick={() => setClearing(true)}>
          <Trash2 aria-hidden />
          Clear all rows
        </Tool>
      )}

      <ImportDialog open={isImporting} onOpenChange={setImporting} config={config} onImport={onImport} onAsk={onAsk} />
      <JsonSheet
        {...json}
        onOpenChange={(open) => setJson({ ...json, open })}
        onTab={(tab) => setJson({ ...json, tab })}
        store={store}
        config={config}
        guideline={guideline}
      />
      <ConfirmDialog
        open={isClearing}
        onOpenChange={setClearing}
        title={`Clear all ${countOf(count, 'row')}?`}
        description="The grid and its saved draft are emptied. Anything already created stays."
        confirmLabel="Clear rows"
        onConfirm={() => {
          store.clear()
          setClearing(false)
          toast.success('Grid cleared')
        }}
      />
    </div>
  )
}
