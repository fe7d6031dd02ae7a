import { queryOptions, useQuery, useQueryClient } from '@tanstack/react-query'
import type { Location } from '@/data/delivery/locations'
import type { Order } from '@/data/orders/orders'
import { type ChangeWords, type List, type One, type Paged, queryString, useChange } from '@/data/query'
import { get, post, put, remove } from '@/lib/api'
import type { CustomerLabel } from './customer-labels'

/** A saved delivery address. */
export interface CustomerAddress {
  id: number
  location_id: number | null
  location: Location | null
  line1: string | null
  line2: string | null
  area: string | null
  city: string | null
  district: string | null
  postal_code: string | null
  is_default: boolean
}

/** Money is decimal text. */
export interface Customer {
  id: number
  name: string
  first_name: string
  email: string | null
  /** Digits with the country code. */
  phone: string | null
  /** The customer's own limit; null follows the shop's. */
  credit_limit: string | null
  /** Null for no limit. */
  effective_credit_limit: string | null
  outstanding_balance: string
  /** What they owed before the shop kept its books here. Absent where the server doesn't keep it. */
  opening_balance?: string | null
  total_orders: number
  labels: CustomerLabel[]
  addresses: CustomerAddress[]
}

/** Where a customer's parcels go unless somebody says otherwise. */
export const usualAddress = ({ addresses }: Pick<Customer, 'addresses'>): CustomerAddress | undefined =>
  addresses.find((one) => one.is_default) ?? addresses[0]

/** One customer, with the credit standing as the server computes it. */
export interface CustomerDetail extends One<Customer> {
  meta: Pick<Customer, 'effective_credit_limit' | 'outstanding_balance'> & {
    /** What the shop owes them. Absent where the server doesn't tell it. */
    paid_ahead?: string
  }
}

export interface CustomerInsights {
  value: {
    lifetime_value: string
    order_count: number
    average_order_value: string
    days_since_last_order: number | null
  }
  delivery: {
    /** A percentage; null before the first parcel has arrived or come back. */
    success_rate: number | null
    delivered: number
    returned: number
    cancelled: number
    in_progress: number
  }
  payment: { paid: string; due: string; paid_orders: number; partial_orders: number; unpaid_orders: number }
  channels: { key: string; orders: number; total: string }[]
  top_products: { product_id: number | null; name: string; quantity: number; total: string }[]
  top_categories: { name: string; quantity: number; total: string }[]
}

export interface CustomerInput {
  name: string
  email?: string | null
  phone?: string | null
  credit_limit?: number | null
  opening_balance?: number | null
  label_ids?: number[]
}

/** An address as it is saved; with an id, what is to change of that one. */
export interface AddressInput extends Partial<Omit<CustomerAddress, 'id' | 'location'>> {
  id?: number
}

const PATH = '/v1/customers'

export const useCustomers = (page?: number, perPage?: number, search?: string) =>
  useQuery({
    queryKey: ['customers', page || null, perPage || null, search || null],
    queryFn: () => get<Paged<Customer>>(`${PATH}${queryString({ page, per_page: perPage, search })}`),
  })

/** Any customer shows whether the server keeps opening balances. Where there is none to look at, it may. */
const showsDebts = (customer?: Customer) => !customer || customer.opening_balance !== undefined

export const keepsDebts = async () =>
  showsDebts((await get<List<Customer>>(`${PATH}?per_page=1`).catch(() => null))?.data[0])

/** The same by a known customer, else by the newest; undefined until that one is read. */
export function useKeepsDebts(known?: Customer) {
  const cache = useQueryClient()
  /** Whoever comes from a list of customers has read some. */
  const initialData = () => {
    const lists = cache.getQueriesData<Paged<Customer>>({ queryKey: ['customers'] })
    const read = lists.find(([, list]) => list?.data?.[0])?.[1]
    return read && showsDebts(read.data[0])
  }
  const newest = useQuery({ queryKey: ['customers', 'debts'], queryFn: keepsDebts, enabled: !known, initialData })
  return known ? showsDebts(known) : newest.data
}

/** An id may be missing until a screen knows whom it shows. */
type MaybeId = number | null | undefined

export const customerRead = (id: MaybeId) =>
  queryOptions({ queryKey: ['customer', id], queryFn: () => get<CustomerDetail>(`${PATH}/${id}`) })

export const useCustomer = (id: MaybeId) => useQuery({ ...customerRead(id), enabled: id != null })

export const useCustomerInsights = (id: MaybeId) =>
  useQuery({
    queryKey: ['customer', id, 'insights'],
    queryFn: () => get<One<CustomerInsights>>(`${PATH}/${id}/insights`),
    enabled: id != null,
  })

export const useCustomerOrderHistory = (id: MaybeId) =>
  useQuery({
    queryKey: ['customer', id, 'orders'],
    queryFn: () => get<List<Order>>(`${PATH}/${id}/orders?per_page=50`),
    enabled: id != null,
  })

const lookUp = (phone: string) => get<One<Customer | null>>(`${PATH}/lookup?phone=${encodeURIComponent(phone)}`)

const findCustomerByPhone = async (phone: string) => (await lookUp(phone)).data

export const useFindCustomerByPhone = () => useChange(findCustomerByPhone)

export const useCustomerByPhone = (phone: string | null | undefined) =>
  useQuery({
    queryKey: ['customer-by-phone', phone],
    queryFn: () => lookUp(phone as string),
    enabled: Boolean(phone),
  })

/** The name typed is the whole name. */
const customerBody = (input: CustomerInput) => ({ first_name: input.name, ...input })

export const useCreateCustomer = () =>
  useChange(
    ({ email, phone, ...input }: CustomerInput, request_key) => {
      const body = customerBody({ ...input, email: email || undefined, phone: phone || undefined })
      return post<One<Customer>>(PATH, { ...body, request_key })
    },
    [['customers']],
    { done: 'Customer created', failed: 'Failed to create customer' },
  )

export const useUpdateCustomer = (failed = 'Failed to update customer') =>
  useChange(
    ({ id, email, ...input }: CustomerInput & { id: number }) => {
      const body = customerBody({ ...input, email: email || null })
      return put(`${PATH}/${id}`, body)
    },
    // Their open orders take over a new phone number.
    ({ id }) => [['customers'], ['customer', id], ['orders']],
    { done: 'Customer updated', failed },
  )

export const useDeleteCustomer = () =>
  useChange((id: number) => remove(`${PATH}/${id}`), [['customers']], {
    done: 'Customer deleted',
    failed: 'Failed to delete customer',
  })

/** The fields of an address are stored together: those that a change leaves out go as they are stored by now. */
async function saveAddress(customerId: number, { id, ...changes }: AddressInput, request_key: string) {
  const path = `${PATH}/${customerId}/addresses`
  if (!id) return post(path, { ...changes, request_key })
  const { data: customer } = await get<CustomerDetail>(`${PATH}/${customerId}`)
  const now = customer.addresses.find((address) => address.id === id)
  const { location_id, district, line1, area, postal_code, is_default } = { ...now, ...changes }
  return put(`${path}/${id}`, { location_id, district, line1, area, postal_code, is_default })
}

export const useSaveAddress = (customerId: number, words?: ChangeWords<AddressInput, unknown>) =>
  useChange(
    (address: AddressInput, request_key) => saveAddress(customerId, address, request_key),
    [['customer', customerId]],
    words,
  )

/** For a customer whom the screen comes to know, or has left, as it saves. */
export const useSaveAddressOf = () =>
  useChange(
    ({ customerId, ...address }: AddressInput & { customerId: number }, request_key) =>
      saveAddress(customerId, address, request_key),
    ({ customerId }) => [['customer', customerId]],
  )

export const useDeleteAddress = (customerId: number) =>
  useChange((id: number) => remove(`${PATH}/${customerId}/addresses/${id}`), [['customer', customerId]], {
    done: 'Address removed',
    failed: 'Could not remove the address',
  })
