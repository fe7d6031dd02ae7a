import type { EntryKind } from '@/data/books/accounting'

/** Bills and what is typed by hand move no till by themselves: its cashier would seem to be short, or over. */
export const TillNote = ({ kind }: { kind: EntryKind }) => (
  <p className="text-small text-muted-text">
    {kind === 'expense' ? 'Cash from an open till? Press "Pay out"' : 'Cash into an open till? Press "Pay in"'} there as
    well.
  </p>
)
