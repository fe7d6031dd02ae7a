import { queryOptions, useQuery } from '@tanstack/react-query'
import { get, patch, post, put, remove } from '@/lib/api'
import { type List, type One, useChange } from './query'

export interface TaxRate {
  id: number
  name: string
  /** A percentage. */
  rate: string
  is_default: boolean
  is_active: boolean
}

export interface TaxRateInput {
  name: string
  rate: number
  is_default: boolean
  is_active: boolean
}

const PATH = '/v1/tax/rates'
const RATES = [['tax', 'rates']]

export const taxRatesRead = queryOptions({ queryKey: ['tax', 'rates'], queryFn: () => get<List<TaxRate>>(PATH) })

export const useTaxRates = () => useQuery(taxRatesRead)

export const useSaveTaxRate = (id?: number) =>
  useChange(
    (body: TaxRateInput, request_key) =>
      id ? put<One<TaxRate>>(`${PATH}/${id}`, body) : post<One<TaxRate>>(PATH, { ...body, request_key }),
    RATES,
    { done: id ? 'Tax rate updated' : 'Tax rate created', failed: 'Failed to save tax rate' },
  )

export const useDeleteTaxRate = () => useChange((id: number) => remove(`${PATH}/${id}`), RATES)

export const useSetDefaultTaxRate = () => useChange((id: number) => patch(`${PATH}/${id}/default`), RATES)
