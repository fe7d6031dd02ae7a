import { useQuery } from '@tanstack/react-query'
import { latest } from '@/data/latest'
import type { List, One } from '@/data/query'
import { useChange } from '@/data/query'
import type { Unpromised } from '@/data/unpromised'
import { get, post, put, remove } from '@/lib/api'

/** An axis along which products vary, such as Size. */
export interface ProductAttribute {
  id: number
  name: string
  values: string[]
  is_active: boolean
}

export type AttributeInput = Omit<ProductAttribute, 'id'>

const ATTRIBUTES = '/v1/catalog/attributes'
const save = (id: number, body: AttributeInput) => put<Unpromised<ProductAttribute>>(`${ATTRIBUTES}/${id}`, body)

export const useAttributes = () =>
  useQuery({
    queryKey: ['attributes'],
    queryFn: () => get<List<ProductAttribute>>(ATTRIBUTES),
  })

export const useSaveAttribute = (id?: number) =>
  useChange(
    (body: AttributeInput, request_key) =>
      id ? save(id, body) : post<One<ProductAttribute>>(ATTRIBUTES, { ...body, request_key }),
    [['attributes']],
    {
      done: (_, { name }) => (id ? 'Attribute updated' : `Attribute "${name}" created`),
      failed: 'Failed to save attribute',
    },
  )

async function change(known: ProductAttribute, changed: (values: string[]) => Partial<AttributeInput>) {
  const { id, name, values, is_active } = await latest(ATTRIBUTES, known)
  return save(id, { name, values, is_active, ...changed(values) })
}

/** Adds a value that a product was just given. */
export const useAddAttributeValue = () =>
  useChange(
    ({ attribute, value }: { attribute: ProductAttribute; value: string }) =>
      change(attribute, (values) => ({ values: [...new Set([...values, value])] })),
    [['attributes']],
    { failed: 'Failed to add value' },
  )

export const useToggleAttribute = () =>
  useChange(
    (attribute: ProductAttribute) => change(attribute, () => ({ is_active: !attribute.is_active })),
    [['attributes']],
    {
      done: (_, { is_active }) => (is_active ? 'Attribute deactivated' : 'Attribute activated'),
      failed: 'Failed to update status',
    },
  )

export const useDeleteAttribute = () =>
  useChange((id: number) => remove(`${ATTRIBUTES}/${id}`), [['attributes']], {
    done: 'Attribute deleted',
    failed: 'Failed to delete attribute',
  })
