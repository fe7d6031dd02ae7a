import { useRef, useState } from 'react'
import { adjustStock, STOCK } from '@/data/inventory/inventory'
import { useChange } from '@/data/query'
import { errorText } from '@/lib/api'
import { toast } from '@/lib/toast'
import { holdRunning } from '@/ui/form/outlast-session'
import type { ImportRow } from './import-rows'

/** A line that failed. Its answer may have got lost: tried again with its key, it is still applied only once. */
interface Failed {
  text: string
  key: string
}

/** Applies rows one after the other, and tells when all have ended. */
export function useStockImport() {
  const [progress, setProgress] = useState<{ done: number; total: number }>()
  const failed = useRef<Failed[]>([])

  /** Answers the rows that were not applied. */
  const apply = async (rows: ImportRow[]) => {
    const before = failed.current
    const left: ImportRow[] = []
    let reason: unknown
    failed.current = []
    const letGo = holdRunning({
      title: 'Leave during the import?',
      description: 'Rows that are not applied yet will be lost.',
      confirmLabel: 'Leave',
    })
    setProgress({ done: 0, total: rows.length })
    for (const [index, row] of rows.entries()) {
      const known = before.findIndex(({ text }) => text === row.text)
      const key = known < 0 ? crypto.randomUUID() : before.splice(known, 1)[0].key
      try {
        if (row.body) await adjustStock(row.body, key)
      } catch (error) {
        reason ??= error
        left.push(row)
        failed.current.push({ text: row.text, key })
      }
      setProgress({ done: index + 1, total: rows.length })
    }
    letGo()
    setProgress(undefined)
    const outcome = `Imported ${rows.length - left.length}/${rows.length} rows`
    if (left.length === 0) toast.success(outcome)
    else toast.error(outcome, { description: errorText(reason, 'Some rows could not be sent. Try them again.') })
    return left
  }
  const { mutateAsync } = useChange(apply, STOCK)
  return { progress, run: mutateAsync }
}
