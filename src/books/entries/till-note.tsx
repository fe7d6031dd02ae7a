import { useQuery } from '@tanstack/react-query'
import type { EntryKind } from '@/data/books/accounting'
import { meSessionRead } from '@/data/counter/registers'
import { useCan } from '@/lib/me'

/** Bills and what is typed by hand move no till by themselves: its cashier would seem to be short, or over. */
export const TillNote = ({ kind }: { kind: EntryKind }) => (
  <span className="block text-small text-muted-text">
    {kind === 'expense' ? 'Cash from an open till? Press "Pay out"' : 'Cash into an open till? Press "Pay in"'} there as
    well.
  </span>
)

/** A customer's cash goes through the till of whoever writes it down, though a colleague may have it in his hand. */
export function OwnTillNote({ kind }: { kind: EntryKind }) {
  const enabled = useCan()('pos.operate')
  const till = useQuery({ ...meSessionRead, enabled }).data?.data
  if (!till) return <TillNote kind={kind} />
  return (
    <span className="block text-small text-muted-text">
      {kind === 'expense'
        ? 'Cash leaves your own till. Is it from another? Press "Pay out" there, and "Pay in" at yours.'
        : 'Cash goes into your own till. Is it in another? Press "Pay in" there, and "Pay out" at yours.'}
    </span>
  )
}
