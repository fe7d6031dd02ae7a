import type { EntryKind } from '@/data/books/accounting'
import { OnDemand } from '@/ui/overlay/on-demand'
import type { EntryFormProps } from './entry-form'

const FORMS = {
  income: () => import('./income-form'),
  expense: () => import('./expense-form'),
}

/** Records an income or an expense, or corrects one. */
export const EntrySheet = ({ kind, ...form }: EntryFormProps & { kind: EntryKind }) => (
  <OnDemand key={kind} load={FORMS[kind]} {...form} />
)
