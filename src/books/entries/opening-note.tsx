import { OPENING } from '@/data/books/accounting'
import type { AccountingEntry } from '@/data/books/entries'

interface OpeningNoteProps {
  entries?: AccountingEntry[]
  /** The figure that holds less than the rows below it. */
  figure: string
}

/** Says why a total is less than its rows, as long as one of them is from before the shop kept its books here. */
export const OpeningNote = ({ entries, figure }: OpeningNoteProps) =>
  entries?.some(({ reference_number }) => reference_number === OPENING) && (
    <p className="text-small text-muted-text">
      Opening balances are from before you began here. {figure} leaves them out.
    </p>
  )
