import { useWatch } from 'react-hook-form'
import * as z from 'zod/mini'
import type { Product } from '@/data/catalogue/products'
import type { One } from '@/data/query'
import { useRecordForm } from '@/ui/form/record-form'
import type { RecordRead } from '@/ui/form/stored-record'
import { productProblems } from './product-checks'
import { newProductValues, type ProductValues, valuesOf } from './product-values'

const rules = z.custom<ProductValues>().check(({ value, issues }) => {
  for (const { field, message } of productProblems(value)) {
    issues.push({ code: 'custom', input: value, path: field.split('.'), message })
  }
})

/** The form of a product: a new one, or the one that is read. */
export const useProductForm = (read?: RecordRead<One<Product>>) =>
  useRecordForm({
    rules,
    read,
    moving: ['stock'],
    start: (answer?: One<Product>) => (answer ? valuesOf(answer.data) : newProductValues()),
  })

export type ProductForm = ReturnType<typeof useProductForm>

/** Takes something out of the values. Its component is drawn again only when that has changed. */
export const useProductValue = <Taken>(
  { control }: Pick<ProductForm, 'control'>,
  take: (values: ProductValues) => Taken,
) => useWatch({ control, compute: take })
