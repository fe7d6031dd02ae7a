import { productAddress } from '@/catalogue/addresses'
import { useProduct, useUpdateProduct } from '@/data/catalogue/products'
import { navigate, useRouteId } from '@/lib/navigation'
import { RecordPage } from '@/ui/base/record-page'
import { Skeleton } from '@/ui/base/skeleton'
import { productBody } from './product-body'
import { ProductForm } from './product-form'
import { useProductForm } from './use-product-form'

export default function EditProductPage() {
  const id = useRouteId()
  return <EditProduct key={id} id={id} />
}

function EditProduct({ id }: { id: number }) {
  const read = useProduct(id)
  const form = useProductForm(id ? read : undefined)
  const update = useUpdateProduct(id, { done: 'Product updated', failed: 'Failed to update product' })
  const isReady = form.state === 'ready'
  return (
    <RecordPage
      id={id}
      // The form waits for the product as it is now: from an older copy it would write back old prices.
      read={{
        ...read,
        data: isReady ? read.data : undefined,
        isLoadingError: form.state === 'failed',
        error: isReady ? null : form.readError,
        refetch: form.retry,
      }}
      what="The product"
      missing={{
        title: 'This product was not found',
        description: 'It may have been deleted.',
        list: { label: 'All products', href: '/dashboard/products' },
      }}
      skeleton={<FormShape />}
    >
      {({ data: product }) => (
        <ProductForm
          form={form}
          product={product}
          onSave={async (values, stored) => {
            await update.mutateAsync(productBody(values, stored))
            navigate(productAddress(product.id), { saved: true })
          }}
        />
      )}
    </RecordPage>
  )
}

const FormShape = () => (
  <div aria-busy className="grid gap-4">
    <Skeleton className="h-8 w-56" />
    <div className="grid gap-4 rounded-card border p-4">
      <Skeleton className="h-10" />
      <Skeleton className="h-64" />
    </div>
  </div>
)
