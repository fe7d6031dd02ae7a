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

/** The platform also takes the rate off the settings, where it may tax every order. */
export const useDeleteTaxRate = () =>
  useChange((id: number) => remove(`${PATH}/${id}`), [...RATES, ['settings']], {
    done: 'Tax rate deleted',
    failed: 'Failed to delete tax rate',
  })

export const useSetDefaultTaxRate = () =>
  useChange(({ id }: TaxRate) => patch(`${PATH}/${id}/default`), RATES, {
    done: (_, { name }) => `"${name}" set as default`,
    failed: 'Failed to set default tax rate',
  })
