import { useMemo, useState } from 'react'
import { toast } from '@/lib/toast'
import { useKeys } from './keys'
import type { TableLabels } from './labels'
import type { Item } from './rows'
import type { DataTableProps, IdOf, RunBulkAction } from './table-props'

/** The selected rows, wherever they are in the list, and the work on them. */
export function useSelection<Row>({ selectable = true }: DataTableProps<Row>, items: Item<Row>[], labels: TableLabels) {
  const { keys, toggle, set, clear } = useKeys()
  const [isBusy, setBusy] = useState(false)
  const isEnabled = useMemo(() => selectable && items.every(({ id }) => id !== undefined), [selectable, items])
  const selected = useMemo(() => (isEnabled ? items.filter(({ key }) => keys.has(key)) : []), [isEnabled, items, keys])

  /** Those that have all left the list are forgotten with the next tick. */
  const isForgotten = keys.size > 0 && selected.length === 0

  const run: RunBulkAction = async (action) => {
    setBusy(true)
    try {
      if ((await action()) === false) return false
      clear()
      return true
    } catch (error) {
      toast.error((error instanceof Error && error.message) || labels.actionFailed)
      return false
    } finally {
      setBusy(false)
    }
  }

  return {
    isEnabled,
    keys,
    rows: selected,
    /** Selected ones that the list has lost since: new ones have pushed them onto the next page, or they have changed. */
    gone: isEnabled ? keys.size - selected.length : 0,
    ids: selected.map(({ id }) => id) as IdOf<Row>[],
    toggle: isForgotten ? (key: string) => set(new Set([key])) : toggle,
    clear,
    /** Whether all, some or none of a page's rows are selected, as its check box shows it. */
    ofPage(page: Item<Row>[]) {
      const count = page.filter(({ key }) => keys.has(key)).length
      return count === page.length ? count > 0 : count > 0 && 'indeterminate'
    },
    togglePage(page: Item<Row>[]) {
      const pageKeys = page.map(({ key }) => key)
      const isWhole = pageKeys.every((key) => keys.has(key))
      set(
        isWhole
          ? new Set([...keys].filter((key) => !pageKeys.includes(key)))
          : new Set([...(isForgotten ? [] : keys), ...pageKeys]),
      )
    },
    isBusy,
    run,
  }
}
