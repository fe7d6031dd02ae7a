import { useCreateExpense, useUpdateExpense } from '@/data/books/entries'
import { EntryForm, type EntryFormProps } from './entry-form'

const WORDS = { description: 'Record an expense entry.', tooMuch: 'Paid amount can’t exceed the total' }

/** Records money that goes out, or corrects such an entry. */
export default function ExpenseForm(props: EntryFormProps) {
  const create = useCreateExpense()
  const update = useUpdateExpense()
  return <EntryForm {...props} kind="expense" words={WORDS} create={create.mutateAsync} update={update.mutateAsync} />
}
