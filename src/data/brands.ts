/*
 * Reads the brands with their totals and creates a brand from its name alone. Creating hands over
 * the same key that the list is cached under.
 */
import { useQuery } from '@tanstack/react-query'
import { get, post } from '@/lib/api'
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

/**
 * The counts arrive beside the rows, in the same answer.
 */
interface BrandList extends List<Brand> {
  meta: { kpis: { total: number; active: number; featured: number } }
}

export const useBrands = () => useQuery({ queryKey: ['brands'], queryFn: () => get<BrandList>('/v1/catalog/brands') })

export const useCreateBrand = () =>
  useChange(({ name }: { name: string }) => post<One<Brand>>('/v1/catalog/brands', { name }), [['brands']])
