import { Plus } from 'lucide-react'
import { memo, useCallback, useDeferredValue, useEffect, useMemo } from 'react'
import type { FieldErrors } from 'react-hook-form'
import { Badge } from '@/ui/base/badge'
import { Button } from '@/ui/base/button'
import { FormSection } from './form-section'
import { openingHint } from './inventory-settings'
import type { ProductValues } from './product-values'
import { unitsIn } from './stock-question'
import { type ProductForm, useProductValue } from './use-product-form'
import { ProductVariations } from './variations/product-variations'
import { emptyRow, type VariationRow } from './variations/variation-row'

interface VariationsSectionProps extends Pick<ProductForm, 'control' | 'setValue'> {
  errors: FieldErrors<ProductValues>['variants']
  isSubmitted: boolean
  /** Units of the product as it was before it had variations. */
  toDivide: number
  isNew: boolean
}

/** Drawn apart from the rest of the form: a hundred variations must not slow down a key typed elsewhere. */
export const VariationsSection = memo(
  ({ control, setValue, errors, isSubmitted, toDivide, isNew }: VariationsSectionProps) => {
    const rows = useProductValue({ control }, (values) => values.variants)
    const name = useDeferredValue(useProductValue({ control }, (values) => values.name))
    const stockHint = useProductValue({ control }, (values) => (isNew ? openingHint(values) : undefined))
    const messages = useMemo(() => messagesIn(errors), [errors])
    // As one field: else every key marks each changed cell of the whole table.
    useEffect(() => void control.register('variants'), [control])
    const change = useCallback(
      (next: VariationRow[]) => setValue('variants', next, { shouldDirty: true, shouldValidate: isSubmitted }),
      [setValue, isSubmitted],
    )
    return (
      <FormSection
        title="Variations"
        description="Size, color, or other options this product comes in — each with its own price and stock."
        aside={toDivide > 0 && <Division units={toDivide} left={toDivide - unitsIn(rows)} />}
      >
        <ProductVariations value={rows} onChange={change} errors={messages} productName={name} stockHint={stockHint} />
        {rows.length === 0 && (
          <div className="grid justify-items-start gap-1.5 px-3 pb-4 md:px-4">
            <Button
              variant="outline"
              aria-invalid={errors ? true : undefined}
              onClick={() => change([emptyRow('Default')])}
            >
              <Plus aria-hidden />
              Add a blank variation
            </Button>
            {errors && (
              <p role="alert" className="text-small text-destructive">
                {errors.message}
              </p>
            )}
          </div>
        )}
      </FormSection>
    )
  },
)

/** How far the stock is divided among the variations. */
const Division = ({ units, left }: { units: number; left: number }) => (
  <Badge variant={left === 0 ? 'success' : 'warning'}>
    {left === 0 && `All ${units} in stock divided`}
    {left > 0 && `${left} of ${units} in stock not yet divided`}
    {left < 0 && `${-left} more than the ${units} in stock`}
  </Badge>
)

type CellErrors = Record<string, { message?: string } | undefined>

/** "variants.3.price" to what is wrong there. */
const messagesIn = (errors: VariationsSectionProps['errors']) =>
  Array.isArray(errors)
    ? Object.fromEntries(
        errors.flatMap((cells: CellErrors | undefined, position) =>
          Object.entries(cells ?? {}).map(([cell, error]) => [`variants.${position}.${cell}`, error?.message ?? '']),
        ),
      )
    : {}
