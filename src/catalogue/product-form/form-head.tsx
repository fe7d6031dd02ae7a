import { ChevronLeft } from 'lucide-react'
import { useId } from 'react'
import { productAddress } from '@/catalogue/addresses'
import { type Product, SALES_CHANNELS } from '@/data/catalogue/products'
import { Link } from '@/lib/navigation'
import { Button } from '@/ui/base/button'
import { Label } from '@/ui/base/label'
import { Switch } from '@/ui/base/switch'
import { OptionSelect } from '@/ui/picker/option-select'
import type { ProductForm } from './use-product-form'

/** What page this is, and whether and where the product is sold. */
export function FormHead({ form, product }: { form: ProductForm; product?: Product }) {
  const id = useId()
  const active = form.value('is_active')
  return (
    <header className="mb-4 flex flex-wrap items-center gap-x-6 gap-y-3">
      <div className="flex min-w-0 items-center gap-3">
        {product && (
          <Button asChild variant="outline" size="sm">
            <Link href={productAddress(product.id)}>
              <ChevronLeft aria-hidden />
              Back
            </Link>
          </Button>
        )}
        <div className="min-w-0">
          <h1 className="text-title-large font-semibold tracking-[-0.018em] text-heading">
            {product ? 'Edit Product' : 'Add New Product'}
          </h1>
          <p className="text-muted-text">Item management / {product ? 'Edit item' : 'Add new item'}</p>
        </div>
      </div>
      <div className="ml-auto flex flex-wrap items-center gap-x-2 gap-y-2 md:gap-x-6 max-md:w-full max-md:justify-between">
        <div className="flex items-center gap-2">
          <span className="text-table font-medium text-heading">Status</span>
          <Switch aria-label="Active status" checked={active.value} onCheckedChange={active.onChange} />
          <span className="min-w-13 text-table text-muted-text">{active.value ? 'Active' : 'Inactive'}</span>
        </div>
        <div className="flex items-center gap-2">
          <Label htmlFor={id}>Channels</Label>
          <OptionSelect id={id} options={SALES_CHANNELS} {...form.value('channels')} className="w-30 md:w-38" />
        </div>
      </div>
    </header>
  )
}
