import { productAddress } from '@/catalogue/addresses'
import { ProductPriceText } from '@/catalogue/product-price'
import { ProductThumb } from '@/catalogue/product-thumb'
import type { Product } from '@/data/catalogue/products'
import { Link } from '@/lib/navigation'
import { RowLink } from '@/ui/base/row-link'
import { ProductTags } from './cells'

export const ProductCell = ({ product }: { product: Product }) => (
  <div className="flex w-40 gap-2">
    <ProductThumb image={product.image} name={product.name} />
    <div className="min-w-0">
      <RowLink href={productAddress(product.id)} className="line-clamp-2">
        {product.name}
      </RowLink>
      <ProductTags product={product} className="mt-1" />
      <p className="mt-1 text-small font-normal text-muted-text xl:hidden">
        {[product.category?.name, product.brand?.name].filter(Boolean).join(' · ')}
      </p>
    </div>
  </div>
)

/** The head of a product's card on a phone: pressed anywhere, it opens the product. */
export const ProductCardHead = ({ product }: { product: Product }) => (
  <Link href={productAddress(product.id)} className="flex gap-2.5">
    <ProductThumb image={product.image} name={product.name} />
    <span className="min-w-0 flex-1">
      <span className="flex justify-between gap-3">
        <span className="line-clamp-2 text-primary">{product.name}</span>
        <ProductPriceText product={product} className="grid justify-items-end" />
      </span>
      <ProductTags product={product} className="mt-1" />
    </span>
  </Link>
)
