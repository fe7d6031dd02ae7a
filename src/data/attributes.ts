/*
 * Reads all product attributes as one list under the query key 'attributes' and offers hooks that
 * create, edit, toggle and delete one. The four changes name that same key to useChange, so the
 * key must stay alike in all of them.
 */
import { useQuery } from '@tanstack/react-query'
import { api } from '@/lib/api'
import type { List, One } from './query'
import { useChange } from './query'

/** An axis along which products vary, such as Size. */
export interface ProductAttribute {
  id: number
  name: string
  values: string[]
  is_active: boolean
}

export type AttributeInput = Omit<ProductAttribute, 'id'>

const ATTRIBUTES = '/v1/catalog/attributes'
/**
 * The id goes into the path and never into the body. Editing passes on whatever fields it gets,
 * while toggling lists them by hand, so a new field must be added there too.
 */
const save = (id: number, body: AttributeInput) =>
  api<One<ProductAttribute>>(`${ATTRIBUTES}/${id}`, { method: 'PUT', body, auth: true })

export const useAttributes = () =>
  useQuery({
    queryKey: ['attributes'],
    queryFn: () => api<List<ProductAttribute>>(ATTRIBUTES, { auth: true }),
  })

export const useCreateAttribute = () =>
  useChange(
    (body: AttributeInput) => api<One<ProductAttribute>>(ATTRIBUTES, { method: 'POST', body, auth: true }),
    [['attributes']],
  )

export const useUpdateAttribute = () =>
  useChange(({ id, ...body }: ProductAttribute) => save(id, body), [['attributes']])

/** Sends the whole record back, switched on or off. */
export const useToggleAttribute = () =>
  useChange(
    ({ id, name, values, is_active }: ProductAttribute) => save(id, { name, values, is_active: !is_active }),
    [['attributes']],
  )

export const useDeleteAttribute = () =>
  useChange((id: number) => api(`${ATTRIBUTES}/${id}`, { method: 'DELETE', auth: true }), [['attributes']])
