import { Switch } from '@/ui/base/switch'
import { FormSection } from '../form-section'
import { type ProductForm, useProductValue } from '../use-product-form'
import { WholesaleTierGroup } from './wholesale-tier-group'
import { checkWholesaleTiers, emptyTierRow, type TierRow } from './wholesale-tiers'

/** Prices for larger quantities, of the whole product or of each stored variant. */
export function WholesaleTiersEditor({ form }: { form: ProductForm }) {
  const { enabled, tiers, variants, isSimple } = useProductValue(form, (values) => ({
    enabled: values.wholesale_enabled,
    tiers: values.tiers,
    isSimple: values.product_type === 'simple',
    variants:
      values.product_type === 'variable'
        ? values.variants.flatMap(({ id, name }) => (id === undefined ? [] : { id, name }))
        : [],
  }))
  const change = (next: TierRow[]) => form.setValue('tiers', next, { shouldDirty: true })
  const enable = (on: boolean) => {
    form.setValue('wholesale_enabled', on, { shouldDirty: true })
    if (on && isSimple && tiers.length === 0) change([emptyTierRow()])
  }
  const problems = checkWholesaleTiers(tiers)
  const group = (scope: number | null) => ({
    tiers: tiers.flatMap((tier, position) => (tier.product_variant_id === scope ? { ...tier, position } : [])),
    problems,
    onAdd: () => change([...tiers, emptyTierRow(scope)]),
    onChange: (position: number, changes: Partial<TierRow>) =>
      change(tiers.map((tier, place) => (place === position ? { ...tier, ...changes } : tier))),
    onRemove: (position: number) => change(tiers.filter((_, place) => place !== position)),
  })
  const hasOwnTiers = tiers.some((tier) => tier.product_variant_id === null)
  return (
    <FormSection
      title="Wholesale Pricing"
      aside={
        <div className="flex items-center gap-2">
          Wholesale Program
          <Switch aria-label="Enable wholesale program" checked={enabled} onCheckedChange={enable} />
          <span className="min-w-13 text-table text-muted-text">{enabled ? 'Active' : 'Inactive'}</span>
        </div>
      }
    >
      {enabled && (
        <div className="pb-2">
          {variants.length > 0 && (
            <p className="-mt-1 px-3 pb-2 text-muted-text md:px-4">
              Set bulk pricing per variant. Each variant has its own quantity tiers.
            </p>
          )}
          <TierHead />
          {variants.length === 0 && <WholesaleTierGroup title="Wholesale Prices" {...group(null)} />}
          {variants.length > 0 && hasOwnTiers && <WholesaleTierGroup title="All variants" {...group(null)} />}
          {variants.map(({ id, name }) => (
            <WholesaleTierGroup key={id} title={name} {...group(id)} />
          ))}
        </div>
      )}
    </FormSection>
  )
}

/** Screen readers hear each field's own label instead. */
const TierHead = () => (
  <div
    aria-hidden
    className="hidden grid-cols-[10rem_2rem_6rem_6rem_10rem] gap-x-2 border-b border-border-strong px-4 pb-1.5 text-right text-small font-medium text-muted-text @2xl:grid"
  >
    <span className="col-start-3 pr-3">
      Min Qty <span className="text-destructive">*</span>
    </span>
    <span className="pr-3">Max Qty</span>
    <span className="pr-3">
      Per Product Price <span className="text-destructive">*</span>
    </span>
  </div>
)
