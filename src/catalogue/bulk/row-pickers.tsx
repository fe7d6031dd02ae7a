import { memo, type ReactElement } from 'react'
import { useBrands } from '@/data/catalogue/brands'
import { useCategories } from '@/data/catalogue/categories'
import { UNIT_OPTIONS } from '@/data/catalogue/products'
import { Field } from '@/ui/base/field'
import { cn } from '@/ui/cn'
import { Combobox } from '@/ui/picker/combobox'
import { OptionSelect } from '@/ui/picker/option-select'
import { type RowPartProps, sameCells } from './row-part'

const TYPES = [
  { value: 'simple', label: 'Simple' },
  { value: 'variable', label: 'Variable' },
]
const UNITS = UNIT_OPTIONS.map((unit) => ({ value: unit as string, label: unit as string }))

/** What a file names is made with its products, and so may be in no list yet. */
const named = (name: string) => (name ? { value: name, label: name } : undefined)

const byName = (records: { name: string; is_active: boolean }[] = []) =>
  records.filter(({ is_active }) => is_active).map(({ name }) => ({ value: name, label: name }))

/** What sorts a product: four short pickers, in the card's header where there is room. */
export const RowPickers = memo(
  function RowPickers({ row, updateCell, className }: RowPartProps & { className?: string }) {
    const categories = useCategories()
    const brands = useBrands()
    const text = (key: string, empty = '') => String(row.cells[key] || empty)
    const change = (key: string) => (value: string) => updateCell(row.id, key, value)
    return (
      <div className={cn('grid gap-x-2 gap-y-3', className)}>
        <Small label="Type">
          <OptionSelect
            options={TYPES}
            value={text('product_type', 'simple')}
            onChange={change('product_type')}
            className={selectClass}
          />
        </Small>
        <Small label="Category">
          <Combobox
            placeholder="Category"
            options={byName(categories.data?.data)}
            selectedOption={named(text('category_name'))}
            value={text('category_name')}
            onChange={change('category_name')}
            read={categories}
            className={smallClass}
          />
        </Small>
        <Small label="Brand">
          <Combobox
            placeholder="Brand"
            options={byName(brands.data?.data)}
            selectedOption={named(text('brand_name'))}
            value={text('brand_name')}
            onChange={change('brand_name')}
            read={brands}
            className={smallClass}
          />
        </Small>
        <Small label="Unit">
          <OptionSelect options={UNITS} value={text('unit', 'pcs')} onChange={change('unit')} className={selectClass} />
        </Small>
      </div>
    )
  },
  sameCells('product_type', 'category_name', 'brand_name', 'unit'),
)

const smallClass = 'md:h-control-small md:px-2.5 md:text-table'
const selectClass = 'md:[&>button]:h-control-small md:[&>button]:px-2.5 md:[&>button]:text-table'

const Small = ({ label, children }: { label: string; children: ReactElement<{ id?: string }> }) => (
  <Field label={label} className="gap-0.5 [&_label]:text-label [&_label]:font-normal [&_label]:text-muted-text">
    {children}
  </Field>
)
