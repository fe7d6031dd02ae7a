import { useQuery } from '@tanstack/react-query'
import { latest } from '@/data/latest'
import { type List, ONE_PAGE, type One, useChange } from '@/data/query'
import { get, post, put, remove } from '@/lib/api'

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

export interface CategoryInput extends Pick<Category, 'name' | 'is_active'> {
  parent_id?: number | null
  description?: string | null
  sort_order?: number | null
  is_featured?: boolean
  /** Absent keeps the picture, null removes it. */
  media_id?: number | null
}

interface CategoryList extends List<Category> {
  meta: { kpis: { total: number; active: number; featured: number; root: number } }
}

const CATEGORIES = '/v1/catalog/categories'
const save = (id: number, body: CategoryInput) => put(`${CATEGORIES}/${id}`, body)

export const useCategories = () =>
  useQuery({ queryKey: ['categories'], queryFn: () => get<CategoryList>(CATEGORIES), staleTime: ONE_PAGE })

export const useCreateCategory = () =>
  useChange(
    ({ name }: { name: string }, request_key) => post<One<Category>>(CATEGORIES, { name, request_key }),
    [['categories']],
    {
      done: (_, { name }) => `"${name}" created`,
      failed: 'Could not create',
    },
  )

export const useSaveCategory = (id?: number) =>
  useChange(
    (body: CategoryInput, request_key) => (id ? save(id, body) : post(CATEGORIES, { ...body, request_key })),
    [['categories']],
    {
      done: id ? 'Category updated' : 'Category created',
      failed: 'Failed to save category',
    },
  )

export const useToggleCategory = () =>
  useChange(
    async (row: Category) => {
      const { id, name } = await latest(CATEGORIES, row)
      return save(id, { name, is_active: !row.is_active })
    },
    [['categories']],
    {
      done: (_, { is_active }) => (is_active ? 'Category deactivated' : 'Category activated'),
      failed: 'Failed to update status',
    },
  )

export const useDeleteCategory = () =>
  useChange((id: number) => remove(`${CATEGORIES}/${id}`), [['categories']], {
    done: 'Category deleted',
    failed: 'Failed to delete category',
  })
