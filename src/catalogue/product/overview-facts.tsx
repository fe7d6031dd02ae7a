import { Pencil } from 'lucide-react'
import type { ReactNode } from 'react'
import { LabelBadge } from '@/catalogue/labels/label-badge'
import { PriceRange } from '@/catalogue/product-price'
import { type Product, productType } from '@/data/catalogue/products'
import { useCan } from '@/lib/me'
import { Badge } from '@/ui/base/badge'
import { Button } from '@/ui/base/button'
import { Can } from '@/ui/base/can'
import { Card, CardContent, CardHeader, CardTitle } from '@/ui/base/card'
import { RichText } from '@/ui/editor/rich-text'
import { ActiveBadge } from '@/ui/table/column-kinds'

const PRODUCT_TYPE_LABELS: Record<string, string> = { simple: 'Simple', variable: 'Variable' }

export const OverviewFacts = ({ product, onEdit }: { product: Product; onEdit: () => void }) => (
  <div className="grid grid-cols-1 items-start gap-4 lg:grid-cols-[minmax(0,1fr)_20rem]">
    <Card>
      <CardHeader>
        <CardTitle>Basic Info</CardTitle>
        <Can ability="catalog.products.update">
          <Button variant="outline" size="sm" onClick={onEdit}>
            <Pencil aria-hidden />
            Edit
          </Button>
        </Can>
      </CardHeader>
      <CardContent className="grid grid-cols-1 gap-5">
        <Title product={product} />
        <Facts product={product} />
        <Text title="Short Description">
          {product.short_description ? (
            <p className="whitespace-pre-line">{product.short_description}</p>
          ) : (
            <Missing>No short description provided.</Missing>
          )}
        </Text>
        <Text title="Full Description">
          {product.description ? (
            <RichText html={product.description} />
          ) : (
            <Missing>No full description provided.</Missing>
          )}
        </Text>
      </CardContent>
    </Card>
    <div className="grid grid-cols-1 gap-4">
      <Pictures product={product} />
      {(product.meta_title || product.meta_description) && (
        <Card>
          <CardHeader>
            <CardTitle>Search Engine</CardTitle>
          </CardHeader>
          <CardContent className="grid gap-3">
            <Fact label="Meta Title">{product.meta_title}</Fact>
            <Fact label="Meta Description">{product.meta_description}</Fact>
          </CardContent>
        </Card>
      )}
    </div>
  </div>
)

const Missing = ({ children }: { children: string }) => <p className="text-muted-text italic">{children}</p>

const Title = ({ product }: { product: Product }) => (
  <div className="flex flex-wrap items-center gap-2">
    <h3 className="text-title font-semibold text-heading">{product.name}</h3>
    <ActiveBadge active={product.is_active} />
    <Badge variant="outline">{PRODUCT_TYPE_LABELS[productType(product)] ?? product.product_type}</Badge>
    {product.wholesale_enabled && <Badge variant="outline">Wholesale</Badge>}
    {product.labels.map((label) => (
      <LabelBadge key={label.id} label={label} />
    ))}
  </div>
)

function Facts({ product }: { product: Product }) {
  const can = useCan()
  return (
    <dl className="grid grid-cols-2 gap-x-6 gap-y-3">
      <Fact label="Price">
        <PriceRange product={product} of="price" />
      </Fact>
      <Fact label="Discount Price">
        <PriceRange product={product} of="discount_price" />
      </Fact>
      {can('catalog.products.cost_price.view') && (
        <Fact label="Cost Price">
          <PriceRange product={product} of="cost_price" />
        </Fact>
      )}
      <Fact label="Wholesale Price">
        <PriceRange product={product} of="wholesale_price" />
      </Fact>
      <Fact label="SKU">{product.sku}</Fact>
      <Fact label="Barcode">{product.barcode}</Fact>
      <Fact label="Category">{product.category?.name}</Fact>
      <Fact label="Brand">{product.brand?.name}</Fact>
      <Fact label="Channels">{product.channels}</Fact>
      <Fact label="Tracks Inventory">{product.track_inventory === false ? 'No' : 'Yes'}</Fact>
      <Fact label="Low Stock Threshold">{product.low_stock_threshold?.toString()}</Fact>
    </dl>
  )
}

const Fact = ({ label, children }: { label: string; children: ReactNode }) => (
  <div className="min-w-0">
    <dt className="text-small text-muted-text">{label}</dt>
    <dd className="wrap-anywhere text-heading">{children || '—'}</dd>
  </div>
)

const Text = ({ title, children }: { title: string; children: ReactNode }) => (
  <section className="grid gap-1">
    <h4 className="text-small text-muted-text">{title}</h4>
    {children}
  </section>
)

const Pictures = ({ product: { image, name, gallery } }: { product: Product }) => (
  <>
    <Card>
      <CardHeader>
        <CardTitle>Thumbnail</CardTitle>
      </CardHeader>
      <CardContent>
        {image ? (
          <img src={image} alt={name} className="aspect-square w-full rounded-control border object-cover" />
        ) : (
          <p className="grid aspect-square place-items-center rounded-control border border-dashed border-border-strong text-muted-text">
            No Image
          </p>
        )}
      </CardContent>
    </Card>
    <Card>
      <CardHeader>
        <CardTitle>Gallery</CardTitle>
      </CardHeader>
      <CardContent>
        {gallery.length === 0 && <p className="text-muted-text">No gallery images.</p>}
        <div className="grid grid-cols-3 gap-2">
          {gallery.map(({ id, url }) => (
            <img
              key={id}
              src={url}
              alt=""
              loading="lazy"
              className="aspect-square w-full rounded-control border object-cover"
            />
          ))}
        </div>
      </CardContent>
    </Card>
  </>
)
