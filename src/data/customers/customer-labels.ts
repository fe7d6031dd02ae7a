import { useQuery } from '@tanstack/react-query'
import { type List, type One, useChange } from '@/data/query'
import type { Unpromised } from '@/data/unpromised'
import { get, post, put, remove } from '@/lib/api'

/** A group of customers, with an automatic discount if it has a `discount_type`. */
export interface CustomerLabel {
  id: number
  name: string
  color: string
  discount_type: 'percent' | 'fixed' | null
  discount_value: string | null
  min_order: string | null
  max_discount: string | null
  /** Start and end of the discount in shop time, without a zone. */
  starts_at: string | null
  expires_at: string | null
  is_active: boolean
  customers_count: number
}

export interface CustomerLabelInput
  extends Pick<CustomerLabel, 'name' | 'color' | 'discount_type' | 'starts_at' | 'expires_at' | 'is_active'> {
  discount_value: number | null
  min_order: number | null
  max_discount: number | null
}

const PATH = '/v1/customer-labels'

export const useCustomerLabels = () =>
  useQuery({ queryKey: ['customer-labels'], queryFn: () => get<List<CustomerLabel>>(PATH) })

/** Customers show their labels, so that their lists are stale as well. */
const WORN = [['customer-labels'], ['customers'], ['customer']]

export const useSaveCustomerLabel = (id?: number) =>
  useChange(
    (body: CustomerLabelInput, request_key) =>
      id
        ? put<Unpromised<CustomerLabel>>(`${PATH}/${id}`, body)
        : post<One<CustomerLabel>>(PATH, { ...body, request_key }),
    id ? WORN : [['customer-labels']],
    { done: id ? 'Label updated' : 'Label created', failed: 'Failed to save label' },
  )

export const useDeleteCustomerLabel = () =>
  useChange((id: number) => remove(`${PATH}/${id}`), WORN, {
    done: 'Label deleted',
    failed: 'Failed to delete label',
  })
