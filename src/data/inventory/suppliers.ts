import { useQuery } from '@tanstack/react-query'
import { fullQueryString, type List, type One, type Paged, useChange } from '@/data/query'
import type { Unpromised } from '@/data/unpromised'
import { get, patch, post, put, remove } from '@/lib/api'

export interface Supplier {
  id: number
  name: string
  contact_person: string | null
  phone: string | null
  email: string | null
  address: string | null
  tax_number: string | null
  /** What was owed when the books began. */
  opening_balance: string | null
  /** An inactive supplier is not offered for new purchase orders. */
  is_active: boolean
  notes: string | null
}

export type SupplierInput = Omit<Supplier, 'id' | 'phone' | 'opening_balance'> &
  Partial<Pick<Supplier, 'phone'>> & { opening_balance: number | null }

export interface SupplierFilters {
  search?: string
  /** Active ones or inactive ones; absent means both. */
  status?: boolean
  page?: number
  per_page?: number
}

export interface SupplierCounts {
  kpi: { total: number; active: number; inactive: number }
}

/** How a supplier has delivered so far. */
export interface SupplierLeadTime {
  supplier_id: number
  supplier: string | null
  received_pos: number
  avg_lead_days: number | null
  on_time_pct: number | null
  late_pct: number | null
  last_received_at: string | null
}

const SUPPLIERS = '/v1/purchasing/suppliers'

/** A field left empty is cleared. */
const emptyAsNull = (body: SupplierInput) =>
  Object.fromEntries(Object.entries(body).map(([name, value]) => [name, value === '' ? null : value]))

export const useSuppliers = (filters: SupplierFilters = {}) =>
  useQuery({
    queryKey: ['suppliers', filters],
    queryFn: () => get<Paged<Supplier, SupplierCounts>>(`${SUPPLIERS}${fullQueryString(filters)}`),
  })

export const useSupplierLeadTimes = () =>
  useQuery({
    queryKey: ['suppliers', 'lead-times'],
    queryFn: () => get<List<SupplierLeadTime>>(`${SUPPLIERS}/lead-times`),
  })

export const useSaveSupplier = (id?: number) =>
  useChange(
    (body: SupplierInput, request_key) =>
      id
        ? put<Unpromised<Supplier>>(`${SUPPLIERS}/${id}`, emptyAsNull(body))
        : post<One<Supplier>>(SUPPLIERS, { ...emptyAsNull(body), request_key }),
    [['suppliers']],
    { done: id ? 'Supplier updated' : 'Supplier created', failed: 'Failed to save supplier' },
  )

export const useToggleSupplier = () =>
  useChange(
    // Repeated after a lost answer without its key, it would turn the supplier back.
    ({ id }: Supplier, request_key) => patch<Unpromised<Supplier>>(`${SUPPLIERS}/${id}/toggle`, { request_key }),
    [['suppliers']],
    {
      // As it stands now: a colleague may have turned it over just before.
      done: (answer, { is_active }) =>
        (answer?.data?.is_active ?? !is_active) ? 'Supplier activated' : 'Supplier deactivated',
      failed: 'Failed to update status',
    },
  )

export const useDeleteSupplier = () =>
  useChange((id: number) => remove(`${SUPPLIERS}/${id}`), [['suppliers']], {
    done: 'Supplier deleted',
    failed: 'Failed to delete supplier',
  })
