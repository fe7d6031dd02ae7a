/*
 * Reads the shop's categories and creates new ones. Both hooks use the key ['categories'], which
 * ties a creation to the cached list that it makes out of date.
 */
import { useQuery } from '@tanstack/react-query'
import { get, post } from '@/lib/api'
import { type List, type One, useChange } from './query'

export interface Category {
  id: number
  name: string
  slug: string
  parent_id: number | null
  parent_name: string | null
  description: string | null
  sort_order: number
  is_featured: boolean
  is_active: boolean
  /** The picture's address; written as `media_id`. */
  thumbnail: string | null
  products_count: number
  children_count: number
}

interface CategoryList extends List<Category> {
  meta: { kpis: { total: number; active: number; featured: number; root: number } }
}

export const useCategories = () =>
  useQuery({
    queryKey: ['categories'],
    queryFn: () => get<CategoryList>('/v1/catalog/categories'),
  })

/**
 * Sends the name alone, even if the caller's object holds more; the other fields are left to the
 * server.
 */
export const useCreateCategory = () =>
  useChange(({ name }: { name: string }) => post<One<Category>>('/v1/catalog/categories', { name }), [['categories']])
