import { useQuery } from '@tanstack/react-query'
import { api } from '@/lib/api'
import { type List, type One, useChange } from './query'

export interface Brand {
  id: number
  name: string
  slug: string
  website: string | null
  description: string | null
  is_featured: boolean
  is_active: boolean
  /** The picture's address; written as `media_id`. */
  logo: string | null
  products_count: number
}

interface BrandList extends List<Brand> {
  meta: { kpis: { total: number; active: number; featured: number } }
}

export const useBrands = () =>
  useQuery({ queryKey: ['brands'], queryFn: () => api<BrandList>('/v1/catalog/brands', { auth: true }) })

export const useCreateBrand = () =>
  useChange(
    ({ name }: { name: string }) =>
      api<One<Brand>>('/v1/catalog/brands', { method: 'POST', body: { name }, auth: true }),
    [['brands']],
  )
