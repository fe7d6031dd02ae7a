import type { ReactElement, ReactNode } from 'react'
import { MessageBadge } from '@/bulk/message-badge'
import { useCan } from '@/lib/me'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { SectionLabel } from '@/ui/figures/section-label'
import { getCurrencySymbol } from '@/ui/format'
import { DigitsInput } from '@/ui/input/digits-input'
import { MoneyInput } from '@/ui/input/money-input'
import { NumberInput } from '@/ui/input/number-input'
import { BarcodeInput } from '@/ui/scan/barcode-input'
import { openingHint } from '../product-form/inventory-settings'
import { COST_RIGHT } from '../product-form/variations/variation-fields'
import type { RowPartProps } from './row-part'
import { readStockSettings } from './row-stock-settings'

/** The name, the codes and, unless its variants have their own, the prices of a product. */
export function RowFields({ row, updateCell }: RowPartProps) {
  const text = (key: string) => String(row.cells[key] ?? '')
  const change = (key: string) => (value: string) => updateCell(row.id, key, value)
  const field = (
    key: string,
    label: string,
    control: ReactElement<{ id?: string }>,
    more?: { required?: boolean; hint?: string },
  ) => (
    <Field label={label} error={row.errors[key] && <MessageBadge>{row.errors[key]}</MessageBadge>} {...more}>
      {control}
    </Field>
  )
  const symbol = getCurrencySymbol()
  const seesCost = useCan()(COST_RIGHT)
  return (
    <>
      {field(
        'name',
        'Product Name',
        <Input
          placeholder="Enter product name"
          value={text('name')}
          onChange={(event) => updateCell(row.id, 'name', event.target.value)}
        />,
        { required: true },
      )}
      <Part title="Product Identifiers">
        <div className="grid gap-4 @md:grid-cols-2">
          {field(
            'sku',
            'SKU',
            <DigitsInput placeholder="Auto-generated" value={text('sku')} onChange={change('sku')} />,
          )}
          {field(
            'barcode',
            'Barcode',
            <BarcodeInput placeholder="Barcode" value={text('barcode')} onChange={change('barcode')} />,
          )}
        </div>
      </Part>
      {row.cells.product_type !== 'variable' && (
        <Part title="Pricing & Inventory">
          <div className="grid gap-4 @md:grid-cols-3">
            {field(
              'price',
              `Selling Price (${symbol})`,
              <MoneyInput value={text('price')} onChange={change('price')} />,
              { required: true },
            )}
            {seesCost &&
              field(
                'cost_price',
                `Cost Price (${symbol})`,
                <MoneyInput value={text('cost_price')} onChange={change('cost_price')} />,
              )}
            {field(
              'current_stock',
              'Initial Stock',
              <NumberInput placeholder="0" value={text('current_stock')} onChange={change('current_stock')} />,
              { hint: openingHint(readStockSettings(row.cells)) },
            )}
          </div>
        </Part>
      )}
    </>
  )
}

export const Part = ({ title, children }: { title: string; children: ReactNode }) => (
  <section className="border-t pt-4">
    <SectionLabel>{title}</SectionLabel>
    {children}
  </section>
)
