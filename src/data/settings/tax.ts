import { queryOptions, useQuery } from '@tanstack/react-query'
import { type List, ONE_PAGE, useChange } from '@/data/query'
import { findMade, type Unpromised } from '@/data/unpromised'
import { get, patch, post, put, remove } from '@/lib/api'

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

export const taxRatesRead = queryOptions({
  queryKey: ['tax', 'rates'],
  queryFn: () => get<List<TaxRate>>(PATH),
  staleTime: ONE_PAGE,
})

export const useTaxRates = () => useQuery(taxRatesRead)

/** Creates a tax rate, and answers it, or changes the one with this id. */
export const useSaveTaxRate = (id?: number) =>
  useChange(
    async (body: TaxRateInput, request_key) => {
      if (id) {
        await put(`${PATH}/${id}`, body)
        return null
      }
      const answer = await post<Unpromised<TaxRate>>(PATH, { ...body, request_key })
      return findMade(
        answer,
        () => get<List<TaxRate>>(PATH),
        ({ name }) => name === body.name,
      )
    },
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
