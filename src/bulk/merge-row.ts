import type { BulkCells } from '@/data/bulk/bulk-entry'
import type { BulkRow } from './bulk-row'

/** Whether the user has changed a cell since the row was sent. */
const isEdited = (latest: BulkRow, sent: BulkRow, key: string) => latest.cells[key] !== sent.cells[key]

/** Lays cells that were worked out elsewhere into the row as it is by now. What was typed meanwhile stays. */
export function mergeCells(latest: BulkRow, sent: BulkRow, cells: BulkCells): BulkCells {
  const answered = Object.entries(cells).filter(([key]) => !isEdited(latest, sent, key))
  return { ...latest.cells, ...Object.fromEntries(answered) }
}

/** The messages of the server, except for cells that were changed meanwhile: these keep their own. */
export function mergeErrors(latest: BulkRow, sent: BulkRow, errors: BulkRow['errors']): BulkRow['errors'] {
  const column = (key: string) => key.split('.')[0]
  const of = (messages: BulkRow['errors'], edited: boolean) =>
    Object.entries(messages).filter(([key]) => isEdited(latest, sent, column(key)) === edited)
  return Object.fromEntries([...of(errors, false), ...of(latest.errors, true)])
}
