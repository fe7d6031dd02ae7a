import { useQuery } from '@tanstack/react-query'
import { latest } from '@/data/latest'
import { type List, type One, queryString, useChange } from '@/data/query'
import { get, post, put, remove } from '@/lib/api'

export interface ProductLabel {
  id: number
  name: string
  /** Text colour, "#1f2937". */
  color: string
  bg_color: string | null
  is_active: boolean
  products_count: number
}

/** A new label is active unless told. */
export type LabelInput = Pick<ProductLabel, 'name' | 'color' | 'bg_color'> & { is_active?: boolean }

const LABELS = '/v1/catalog/labels'
const save = (id: number, body: LabelInput) => put(`${LABELS}/${id}`, body)

export const useLabels = (filters: { q?: string } = {}) =>
  useQuery({
    queryKey: ['labels', filters],
    queryFn: () => get<List<ProductLabel>>(`${LABELS}${queryString({ q: filters.q })}`),
  })

/** Makes a label on the way, for the product that is to wear it. */
export const useCreateLabel = () =>
  useChange(
    (body: LabelInput, request_key) => post<One<ProductLabel>>(LABELS, { ...body, request_key }),
    [['labels']],
    {
      done: (_, { name }) => `Label "${name}" created`,
      failed: 'Could not create label',
    },
  )

export const useSaveLabel = (id?: number) =>
  useChange(
    (body: LabelInput, request_key) => (id ? save(id, body) : post(LABELS, { ...body, request_key })),
    [['labels']],
    {
      done: id ? 'Label updated' : 'Label created',
      failed: 'Failed to save label',
    },
  )

/** Sends the whole record back, switched on or off. */
export const useToggleLabel = () =>
  useChange(
    async (label: ProductLabel) => {
      const { id, name, color, bg_color } = await latest(LABELS, label)
      return save(id, { name, color, bg_color, is_active: !label.is_active })
    },
    [['labels']],
    {
      done: (_, { is_active }) => (is_active ? 'Label deactivated' : 'Label activated'),
      failed: 'Failed to update status',
    },
  )

export const useDeleteLabel = () =>
  useChange((id: number) => remove(`${LABELS}/${id}`), [['labels']], {
    done: 'Label deleted',
    failed: 'Failed to delete label',
  })
