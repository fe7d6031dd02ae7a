/*
 * Reads the accounting categories, optionally of one kind, and creates, updates and deletes them
 * under the shared ROOT path. The three changes name the key 'categories', with which the key of
 * every list begins, whatever its kind.
 */
import { useQuery } from '@tanstack/react-query'
import { type List, type One, queryString, useChange } from '@/data/query'
import { post, put, remove } from '@/lib/api'
import { type EntryKind, type Named, ROOT, read } from './accounting'

export interface AccountingCategory extends Named {
  kind: EntryKind
}

/**
 * The kind is part of the key, so lists of different kinds are cached apart.
 */
export const useCategories = (kind?: EntryKind) =>
  useQuery({
    queryKey: ['categories', kind],
    queryFn: () => read<List<AccountingCategory>>(`categories${queryString({ kind })}`),
  })

type CategoryInput = Omit<AccountingCategory, 'id'>

/**
 * The request key is spread in last and travels in the body beside the category's own fields.
 */
export const useCreateCategory = () =>
  useChange(
    (category: CategoryInput, request_key) =>
      post<One<AccountingCategory>>(`${ROOT}/categories`, { ...category, request_key }),
    [['categories']],
    { done: 'Category created', failed: 'Failed to save category' },
  )

export const useUpdateCategory = () =>
  useChange(
    ({ id, body }: { id: number; body: CategoryInput }) => put(`${ROOT}/categories/${id}`, body),
    [['categories']],
    { done: 'Category updated', failed: 'Failed to save category' },
  )

export const useDeleteCategory = () =>
  useChange((id: number) => remove(`${ROOT}/categories/${id}`), [['categories']], {
    done: 'Category deleted',
    failed: 'Failed to delete',
  })
