import { useBrands, useCreateBrand } from '@/data/catalogue/brands'
import { useCategories, useCreateCategory } from '@/data/catalogue/categories'
import { UNIT_OPTIONS } from '@/data/catalogue/products'
import { useSuppliers } from '@/data/inventory/suppliers'
import { useWarehouses } from '@/data/inventory/warehouses'
import { useTaxRates } from '@/data/settings/tax'
import { taxRateLabel } from '@/data/settings/tax-classes'
import { supplierNames } from '@/inventory/suppliers/supplier-names'
import { Field } from '@/ui/base/field'
import { Switch } from '@/ui/base/switch'
import { DigitsInput } from '@/ui/input/digits-input'
import { MoneyInput } from '@/ui/input/money-input'
import { OnDemand } from '@/ui/overlay/on-demand'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { ListField } from '@/ui/picker/list-field'
import { Select, SelectContent, SelectItem, SelectTrigger, SelectValue } from '@/ui/picker/select'
import { BarcodeInput } from '@/ui/scan/barcode-input'
import { categoryNames } from '../categories/category-names'
import { FieldGrid, FormSection } from './form-section'
import { PriceInput } from './price-input'
import { barcodeOf } from './product-values'
import { QuickCreateDialog } from './quick-create-dialog'
import type { ProductForm } from './use-product-form'

const loadTaxRateForm = () => import('@/settings/tax/tax-rate-form')

/** Where a product belongs, its codes, and what sending it takes. */
export function ItemSetupSection({ form }: { form: ProductForm }) {
  const { show, panel } = useOpenRecord<never, 'category' | 'brand' | 'tax'>()
  const choose = (field: 'category_id' | 'brand_id' | 'tax_rate_id') => (record: { id: number }) =>
    form.setValue(field, String(record.id), { shouldDirty: true })
  const categories = useCategories()
  const suppliers = useSuppliers()
  const taxIncluded = form.value('tax_inclusive')
  const unit = form.value('unit')
  const barcode = form.value('barcode')
  return (
    <FormSection
      title="Item Setup"
      description="Category, identifiers, and logistics — helpful for organization, not required to sell."
    >
      <FieldGrid>
        <ListField
          label="Category"
          what="Categories"
          read={categories}
          labelOf={categoryNames(categories.data?.data)}
          onlyActive
          placeholder="No Category"
          createLabel="Create new category"
          onCreateNew={() => show('category')}
          createRight="catalog.groups.create"
          {...form.value('category_id')}
          {...form.error('category_id')}
        />
        <ListField
          label="Brand"
          what="Brands"
          read={useBrands()}
          onlyActive
          placeholder="No Brand"
          createLabel="Create new brand"
          onCreateNew={() => show('brand')}
          createRight="catalog.groups.create"
          {...form.value('brand_id')}
          {...form.error('brand_id')}
        />
        <ListField
          label="Tax Rate"
          what="Tax rates"
          read={useTaxRates()}
          labelOf={taxRateLabel}
          placeholder="Use store default"
          createLabel="Create new tax rate"
          onCreateNew={() => show('tax')}
          createRight="settings.store.update"
          {...form.value('tax_rate_id')}
          {...form.error('tax_rate_id')}
        />
        <Field label="Tax included in price" hint="Reference only, like the tax rate — orders follow the tax settings.">
          <TaxSwitch {...taxIncluded} />
        </Field>
        <ListField
          label="Default Supplier"
          what="Suppliers"
          read={suppliers}
          labelOf={supplierNames(suppliers.data?.data)}
          placeholder="System Default"
          {...form.value('supplier_id')}
          {...form.error('supplier_id')}
        />
        <ListField
          label="Default Warehouse"
          what="Warehouses"
          read={useWarehouses()}
          placeholder="System Default"
          {...form.value('warehouse_id')}
          {...form.error('warehouse_id')}
        />
        <Field label="SKU" {...form.error('sku')}>
          <DigitsInput placeholder="Auto-generated SKU" {...form.value('sku')} />
        </Field>
        <Field label="Barcode" {...form.error('barcode')}>
          <BarcodeInput {...barcode} value={barcodeOf({ barcode: barcode.value, sku: form.watch('sku') })} />
        </Field>
        <Field label="Weight (Kg)" {...form.error('weight')}>
          <MoneyInput {...form.value('weight')} />
        </Field>
        <Field label="Unit" {...form.error('unit')}>
          <UnitSelect {...unit} />
        </Field>
        <Field
          label="Extra Shipping Fee"
          hint="Not added at the counter or by order links."
          {...form.error('extra_shipping_fee')}
        >
          <PriceInput {...form.value('extra_shipping_fee')} />
        </Field>
      </FieldGrid>
      <QuickCreateDialog
        {...panel('category')}
        title="New category"
        label="Category name"
        create={useCreateCategory()}
        onCreated={choose('category_id')}
      />
      <QuickCreateDialog
        {...panel('brand')}
        title="New brand"
        label="Brand name"
        create={useCreateBrand()}
        onCreated={choose('brand_id')}
      />
      <OnDemand load={loadTaxRateForm} {...panel('tax')} onSaved={choose('tax_rate_id')} />
    </FormSection>
  )
}

interface TaxSwitchProps {
  id?: string
  value: boolean
  onChange: (value: boolean) => void
}

const TaxSwitch = ({ id, value, onChange }: TaxSwitchProps) => (
  <div className="flex h-control items-center gap-2">
    <Switch id={id} checked={value} onCheckedChange={onChange} />
    <span className="text-table text-muted-text">{value ? 'Inclusive' : 'Exclusive'}</span>
  </div>
)

interface UnitSelectProps {
  id?: string
  value: string
  onChange: (unit: string) => void
}

/** A unit of the shop's own stays as it is stored. Without any, pieces are sold. */
const UnitSelect = ({ id, value, onChange }: UnitSelectProps) => (
  <Select id={id} value={value} clearable={value !== 'pcs'} onValueChange={(unit) => onChange(unit || 'pcs')}>
    <SelectTrigger>
      <SelectValue placeholder="Select unit" />
    </SelectTrigger>
    <SelectContent>
      {UNIT_OPTIONS.map((unit) => (
        <SelectItem key={unit} value={unit}>
          {unit}
        </SelectItem>
      ))}
    </SelectContent>
  </Select>
)
