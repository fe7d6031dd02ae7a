import { Banknote } from 'lucide-react'
import * as z from 'zod/mini'
import { productEditAddress } from '@/catalogue/addresses'
import { freeHint } from '@/catalogue/product-form/discount-price'
import { ProductThumb } from '@/catalogue/product-thumb'
import {
  type Product,
  type ProductVariant,
  productType,
  useAdjustProductPrice,
  useProduct,
} from '@/data/catalogue/products'
import type { One } from '@/data/query'
import { toast } from '@/lib/toast'
import { Field } from '@/ui/base/field'
import { IconTitle } from '@/ui/base/icon-title'
import { TextLink } from '@/ui/base/text-link'
import { cn } from '@/ui/cn'
import { Money } from '@/ui/figures/money'
import { useRecordForm } from '@/ui/form/record-form'
import { filled } from '@/ui/form/rules'
import { MoneyInput } from '@/ui/input/money-input'
import { FormDialog } from '@/ui/overlay/form-dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { BARCODE_FOR_AMOUNT, isBarcodeAmount } from '@/ui/scan/barcode'
import { type Subject, subjectName } from './product-task'

const isNoBarcode = z.refine<string>((text) => !isBarcodeAmount(text), BARCODE_FOR_AMOUNT)

const rules = z.object({
  variant: z.nullable(z.number()),
  price: filled('Enter a valid price').check(isNoBarcode),
  discount_price: z.string().check(isNoBarcode),
})

const start = ({ product, variant }: Subject) => {
  const { price, discount_price } = variant ?? product
  return { variant: variant?.id ?? null, price: price ?? '', discount_price: discount_price ?? '' }
}

const variantsOf = (product: Product) => (productType(product) === 'variable' ? product.variants : [])

/** Changes the prices of a product, or of one of its variants, without its form. */
export default function UpdatePriceDialog({ product: listed, variant: given, ...dialog }: OverlayProps & Subject) {
  const read = useProduct(listed.id)
  const product = read.data?.data ?? listed
  const variants = variantsOf(product)
  const adjust = useAdjustProductPrice(product.id)
  const form = useRecordForm({
    open: dialog.open,
    rules,
    // A list may have stood open for hours: from its copy, an old price would be written back.
    read,
    start: (answer?: One<Product>, values?: { variant: number | null }) => {
      const product = answer?.data ?? listed
      const [first, ...others] = variantsOf(product)
      const chosen = values?.variant ?? given?.id ?? first?.id
      const variant = first && [first, ...others].find(({ id }) => id === chosen)
      // What was typed for one that is gone must not become the price of another.
      return first && !variant ? { variant: null, price: '', discount_price: '' } : start({ product, variant })
    },
  })
  const chosen = form.watch('variant')
  const subject = { product, variant: variants.find(({ id }) => id === chosen) }
  return (
    <FormDialog
      {...dialog}
      title={<IconTitle icon={Banknote}>Update Price</IconTitle>}
      submitLabel="Save Changes"
      what="The price"
      form={form}
      onSubmit={async ({ variant, price, discount_price }) => {
        if (variants.length > 0 && variant === null) {
          toast.error('Somebody has removed this variant. Choose another one.')
          return false
        }
        const stored = (subject.variant ?? product).discount_price
        await adjust.mutateAsync({
          product_variant_id: variant ?? undefined,
          price: Number(price),
          discount_price: discount_price ? Number(discount_price) : stored === null ? undefined : null,
        })
        toast.success(`Price updated for ${subjectName(subject)}`)
      }}
    >
      {variants.length > 0 && (
        <VariantChoice
          variants={variants}
          chosen={chosen}
          onChoose={(variant) => form.reset(start({ product, variant }))}
        />
      )}
      <div className="rounded-control bg-muted px-3 py-2 text-table">
        <p className="font-medium text-heading">{product.name}</p>
        {subject.variant && <p>{subject.variant.name}</p>}
        <p className="text-muted-text">SKU {subject.variant?.sku || product.sku || '—'}</p>
      </div>
      <div className="grid grid-cols-2 gap-4">
        <Field label="Regular Price" required {...form.error('price')}>
          <MoneyInput {...form.value('price')} />
        </Field>
        <Field label="Sale Price" hint={freeHint(form.watch('discount_price'))} {...form.error('discount_price')}>
          <MoneyInput {...form.value('discount_price')} />
        </Field>
      </div>
      {product.wholesale_enabled && product.wholesale_tiers.length > 0 && (
        <p className="text-small text-muted-text">
          Dealers go on paying the wholesale prices. Change these under{' '}
          <TextLink href={productEditAddress(product.id)}>Edit</TextLink>.
        </p>
      )}
    </FormDialog>
  )
}

interface VariantChoiceProps {
  variants: ProductVariant[]
  chosen: number | null
  onChoose: (variant: ProductVariant) => void
}

const VariantChoice = ({ variants, chosen, onChoose }: VariantChoiceProps) => (
  <fieldset className="grid min-w-0 gap-1.5">
    <legend className="mb-1.5 text-table font-medium text-heading">Variant</legend>
    <div className="max-h-52 divide-y overflow-y-auto rounded-control border">
      {variants.map((variant) => (
        <button
          key={variant.id}
          type="button"
          aria-pressed={variant.id === chosen}
          onClick={() => onChoose(variant)}
          className={cn(
            'flex w-full items-center gap-2.5 px-2.5 py-1.5 text-start text-table',
            variant.id === chosen ? 'bg-primary-soft text-primary-strong' : 'hover:bg-hover',
          )}
        >
          <ProductThumb image={variant.image} name={variant.name} className="size-8" />
          <span className="min-w-0 flex-1">
            <span className="block truncate font-medium">{variant.name}</span>
            {variant.sku && <span className="block truncate text-small">SKU {variant.sku}</span>}
          </span>
          <Money value={variant.price} />
        </button>
      ))}
    </div>
  </fieldset>
)
