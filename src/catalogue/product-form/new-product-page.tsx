/*
 * Creates a product: the form's values become a request body, without a second argument to
 * `productBody` as nothing is stored yet, and the list opens once the request has succeeded.
 */
import { useCreateProduct } from '@/data/catalogue/products'
import { navigate } from '@/lib/navigation'
import { productBody } from './product-body'
import { ProductForm } from './product-form'
import { useProductForm } from './use-product-form'

export default function NewProductPage() {
  const form = useProductForm()
  const create = useCreateProduct()
  return (
    <ProductForm
      form={form}
      onSave={async (values) => {
        await create.mutateAsync(productBody(values))
        navigate('/dashboard/products', { saved: true })
      }}
    />
  )
}
