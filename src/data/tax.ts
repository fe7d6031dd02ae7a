import { useQuery } from '@tanstack/react-query'
import { api } from '@/lib/api'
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

export const useTaxRates = () =>
  useQuery({ queryKey: ['tax', 'rates'], queryFn: () => api<List<TaxRate>>(PATH, { auth: true }) })

const trimmed = (rate: TaxRateInput) => ({ ...rate, name: rate.name.trim() })

export const useCreateTaxRate = () =>
  useChange((rate: TaxRateInput) => api<One<TaxRate>>(PATH, { method: 'POST', body: trimmed(rate), auth: true }), RATES)

export const useUpdateTaxRate = () =>
  useChange(
    ({ id, ...rate }: TaxRateInput & { id: number }) =>
      api<One<TaxRate>>(`${PATH}/${id}`, { method: 'PUT', body: trimmed(rate), auth: true }),
    RATES,
  )

export const useDeleteTaxRate = () =>
  useChange((id: number) => api(`${PATH}/${id}`, { method: 'DELETE', auth: true }), RATES)

export const useSetDefaultTaxRate = () =>
  useChange((id: number) => api(`${PATH}/${id}/default`, { method: 'PATCH', auth: true }), RATES)
