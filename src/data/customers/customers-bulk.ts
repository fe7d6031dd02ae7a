/*
 * Builds the configuration with which customers are entered in bulk: the columns, the examples, a
 * check for contacts already taken and the creation itself. Creation strips blank opening
 * balances, posts the rows, marks the customer lists for reloading if any row was created, and
 * then finds out whether the debts among the created rows were kept. Place errors are moved by
 * onLocation to the column where the place is chosen.
 */
import { useQueryClient } from '@tanstack/react-query'
import {
  type BulkCells,
  type BulkCheckResult,
  type BulkColumn,
  type BulkConfig,
  type BulkCreateResult,
  CAPTIONS,
  onLocation,
  PLACE_CELLS,
  textOf,
  useBulkDraftKey,
} from '@/data/bulk/bulk-entry'
import { reload } from '@/data/query'
import { post } from '@/lib/api'
import { useCan } from '@/lib/me'
import { keepsDebts, useKeepsDebts } from './customers'

/**
 * An opening balance that Number can't read becomes NaN, which fails the comparison with 0 just as
 * a negative one does, so both get the message.
 */
export const CUSTOMER_COLUMNS: BulkColumn[] = [
  { key: 'first_name', label: 'First name', alsoCalled: CAPTIONS.name, required: true, example: 'Nusrat' },
  { key: 'last_name', label: 'Last name', example: 'Jahan' },
  { key: 'email', label: 'Email', type: 'email', example: 'nusrat@example.com' },
  { key: 'phone', label: 'Phone', alsoCalled: CAPTIONS.phone, type: 'phone', example: '+8801712345678' },
  { key: 'line1', label: 'Delivery address', alsoCalled: CAPTIONS.address, example: 'House 12, Road 5' },
  { key: 'district_id', label: 'District / Upazila', type: 'location', internalOnly: true },
  ...PLACE_CELLS,
  {
    key: 'opening_balance',
    label: 'Opening balance',
    alsoCalled: ['Due', 'Total due', 'Balance', 'Outstanding', 'বাকি', 'মোট বাকি', 'বকেয়া', 'পাওনা'],
    type: 'number',
    example: '1500',
    inWords: (debt) => `owes ${debt}`,
    // "1,200 Cr" is what the shop owes.
    check: ({ opening_balance }) =>
      Number(textOf(opening_balance)) >= 0 ? undefined : 'Type what the customer owes you: 0 if it is nothing',
  },
]

const WITHOUT_DEBTS = CUSTOMER_COLUMNS.filter(({ key }) => key !== 'opening_balance')

const EXAMPLES = [
  {
    first_name: 'Nusrat',
    last_name: 'Jahan',
    email: 'nusrat@example.com',
    phone: '+8801712345678',
    line1: 'House 12, Road 5',
    district: 'Dhaka',
    city: 'Dhanmondi',
  },
  {
    first_name: 'Imran',
    last_name: 'Hossain',
    email: 'imran@example.com',
    phone: '+8801819876543',
    line1: '',
    district: '',
    city: '',
  },
  {
    first_name: 'Shirin',
    last_name: 'Akter',
    email: '',
    phone: '+8801911223344',
    line1: 'Shop 7, Reazuddin Bazar',
    district: 'Chattogram',
    city: 'Kotwali',
  },
  {
    first_name: 'রহিমা',
    last_name: 'বেগম',
    email: '',
    phone: '+8801611445566',
    line1: 'বাড়ি ২৩, রোড ১১',
    district: 'Dhaka',
    city: 'Banani',
  },
]

interface TakenContacts {
  duplicate_phones: string[]
  duplicate_emails: string[]
  /** Whose they are. Not every server says it. */
  conflicts?: { field: string; value: string; customer_id: number; customer_name: string }[]
}

async function bulkCheck(rows: BulkCells[]): Promise<BulkCheckResult> {
  // Blank values are dropped, but the others go out untrimmed: ' ' is left out, while ' 017' keeps
  // its space.
  const filled = (key: string) => rows.map((row) => String(row[key] ?? '')).filter((value) => value.trim())
  const phones = filled('phone')
  const emails = filled('email')
  // With nothing to compare, the request is spared.
  if (phones.length + emails.length === 0) return { duplicates: {} }
  const answer = await post<TakenContacts>('/v1/customers/bulk-check', { phones, emails })
  // The result is keyed by the column keys, phone and email. Where the server sends no conflicts,
  // they stay undefined.
  return {
    duplicates: { phone: answer.duplicate_phones, email: answer.duplicate_emails },
    conflicts: answer.conflicts?.map(({ customer_id, customer_name, ...taken }) => ({
      ...taken,
      id: customer_id,
      name: customer_name,
    })),
  }
}

/** A server that doesn't know the opening balance may refuse it, so that only rows with one bring it along. */
const sentRow = ({ opening_balance, ...row }: BulkCells): BulkCells =>
  textOf(opening_balance).trim() ? { ...row, opening_balance } : row

/** What has to be said where debts were sent that the server doesn't keep. */
async function debtNote(rows: BulkCells[]) {
  // The rows are looked at first, so the server is asked only if one has a balance above 0: '500'
  // leads to a request, '0' or a missing one doesn't. If that read fails or finds no customer,
  // keepsDebts answers true and no note appears.
  if (!rows.some((row) => Number(row.opening_balance) > 0) || (await keepsDebts())) return
  return 'The opening balances were not saved. You can enter them under Income, but there they count as profit.'
}

/** How customers are typed, pasted or imported many at a time. Debts belong to who may write in the books. */
export function useCustomerBulkConfig(): BulkConfig {
  // Both conditions must hold for the column to show. While useKeepsDebts is still undefined, the
  // shorter list is used.
  const mayBook = useCan()('accounting.create')
  const areKept = useKeepsDebts()
  const cache = useQueryClient()
  const draftKey = useBulkDraftKey('customers')
  return {
    entityLabel: 'Customer',
    columns: mayBook && areKept ? CUSTOMER_COLUMNS : WITHOUT_DEBTS,
    draftKey,
    exampleRows: {
      spreadsheet: EXAMPLES,
      json: EXAMPLES.map(({ city, ...row }) => ({ ...row, upazila: city })),
    },
    bulkCheck,
    async bulkCreate(rows) {
      // The order of the rows must stay as it is, because row_index in the answer is used to look
      // them up in this array.
      const sent = rows.map(sentRow)
      const { created, errors } = await post<BulkCreateResult>('/v1/customers/bulk', { rows: sent })
      if (created.length > 0) void reload(cache, [['customers']])
      // Just the created rows count here, so a debt in a refused row brings up no note.
      const note = await debtNote(created.map(({ row_index }) => sent[row_index]))
      return { created, errors: errors.map(onLocation), note }
    },
  }
}
