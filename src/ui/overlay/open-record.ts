import { useState } from 'react'

/**
 * Which panel or question is open, and for which row of a list. The row stays until its panel has closed, so that it
 * never empties on the way out, and outlives a reload of the list.
 */
export function useOpenRecord<Row, Panel extends string>() {
  const [opened, setOpened] = useState<{ name?: Panel; row?: Row }>({})
  // They never change, so that the rows that hold them can rest.
  const [actions] = useState(() => ({
    /** Without a row: a new record. */
    show: (name: Panel, row?: Row) => setOpened({ name, row }),
    close: () => setOpened(({ row }) => ({ row })),
  }))
  return {
    ...actions,
    row: opened.row,
    /** What an overlay takes. */
    panel: (name: Panel) => ({
      open: opened.name === name,
      // An overlay that closes late must not take away the one that was opened meanwhile.
      onOpenChange: (open: boolean) =>
        setOpened((now) => (open ? { ...now, name } : now.name === name ? { row: now.row } : now)),
    }),
  }
}
