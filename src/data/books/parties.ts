import { useQuery } from '@tanstack/react-query'
import { latest, useLatest } from '@/data/latest'
import { type List, type One, type Paged, queryString, useChange } from '@/data/query'
import type { Unpromised } from '@/data/unpromised'
import { post, put, remove } from '@/lib/api'
import { BOOKS, type EntryKind, ROOT, read } from './accounting'
import type { AccountingLogEntry } from './entries'

export type PartyType = 'employee' | 'vendor' | 'supplier' | 'customer' | 'courier' | 'other' | 'manual'

/** Whom the store is owed by, or owes. */
export interface Party {
  id: number
  /** Of customers and suppliers that are shown beside the store's own parties. */
  party_id?: number
  name: string
  type: PartyType
  phone: string | null
  /** What the party owes the store. */
  due: string
  /** What the store owes the party. */
  owe: string
  /** Absent or "party" for the store's own parties, which can be edited. */
  source?: string
}

/** The store keeps its own parties among them; customers and suppliers are kept on their own pages. */
export const isOwn = ({ source }: Party) => !source || source === 'party'

export interface PartyInput {
  name: string
  type: PartyType
  phone?: string
}

export interface SettleInput {
  partyId: number
  direction: 'in' | 'out'
  amount: number
  payment_method_id?: number
  paid_on?: string
  note?: string
}

interface Parties extends List<Party> {
  /** Without some customers who owe nothing. */
  isPart: boolean
}

/** The answers go on until one ends with a customer who owes nothing and is owed nothing: only such customers are left. */
async function readParties(browse: boolean, page = 1): Promise<Parties> {
  const query = queryString({ include_customers_suppliers: browse, page: page > 1 && page, per_page: 200 })
  const { data, meta } = await read<List<Party> & Partial<Paged<Party>>>(`parties${query}`)
  const last = data.at(-1)
  const isPart = last !== undefined && page < (meta?.last_page ?? 1)
  if (!isPart || (last.type === 'customer' && !isOwn(last) && !Number(last.due) && !Number(last.owe)))
    return { data, isPart }
  const rest = await readParties(browse, page + 1)
  return { ...rest, data: [...data, ...rest.data] }
}

/** The store's own parties; `browse` adds its customers and suppliers. */
export const useParties = ({ browse = false } = {}) =>
  useQuery({ queryKey: ['parties', { browse }], queryFn: () => readParties(browse) })

/** One of the store's own parties as it is stored by now. */
export const useLatestParty = (party?: Party) =>
  useLatest(['parties'], party, (row) => latest(`${ROOT}/parties`, row, { per_page: 200 }))

/** What stands open with a party by now. */
export interface Standing extends Pick<Party, 'due' | 'owe'> {
  /** On which side a payment by hand waits until somebody has checked it. */
  awaits: Record<EntryKind, boolean>
}

const SETTLED = { due: '0.00', owe: '0.00' }

/** It reads when it is asked to. */
export const useStanding = (party: Party) =>
  useQuery({
    queryKey: ['parties', 'standing', party.source, party.id],
    queryFn: async (): Promise<Standing> => {
      const [parties, log] = await Promise.all([
        readParties(true),
        read<List<AccountingLogEntry>>(`log${queryString({ party_id: party.party_id ?? party.id })}`),
      ])
      // Who isn't there any more has settled everything.
      const { due, owe } = parties.data.find(({ source, id }) => source === party.source && id === party.id) ?? SETTLED
      const awaits = (kind: EntryKind) => log.data.some((entry) => entry.type === kind && entry.awaits_approval)
      return { due, owe, awaits: { income: awaits('income'), expense: awaits('expense') } }
    },
    enabled: false,
    gcTime: 0,
  })

export const useCreateParty = () =>
  useChange(
    (party: PartyInput, request_key) => post<One<Party>>(`${ROOT}/parties`, { ...party, request_key }),
    [['parties']],
    { done: 'Party created', failed: 'Failed to save party' },
  )

export const useUpdateParty = () =>
  useChange(({ id, body }: { id: number; body: PartyInput }) => put(`${ROOT}/parties/${id}`, body), [['parties']], {
    done: 'Party updated',
    failed: 'Failed to save party',
  })

export const useDeleteParty = () =>
  useChange((id: number) => remove(`${ROOT}/parties/${id}`), [['parties']], {
    done: 'Party deleted',
    failed: 'Failed to delete',
  })

/** Records a payment to or from a party against its balance. */
export const useSettleParty = () =>
  useChange(
    ({ partyId, direction, amount, payment_method_id, paid_on, note }: SettleInput, request_key) =>
      post<Unpromised<{ message?: string }>>(`${ROOT}/parties/${partyId}/settle`, {
        direction,
        amount,
        payment_method_id: payment_method_id || undefined,
        paid_on: paid_on || undefined,
        note: note || undefined,
        request_key,
      }),
    BOOKS,
    {
      done: (answer) => answer?.data?.message || 'Settlement recorded successfully',
      failed: 'Failed to record settlement',
    },
  )
