import { useCategories } from '@/data/catalogue/categories'
import { ChoiceFilter, ClearFilters } from '@/ui/table/filters'
import { categoryNames } from '../categories/category-names'
import { isFiltered, type PanelFilters, PRODUCT_STATUS_OPTIONS, PRODUCT_STOCK_OPTIONS } from './filters'

interface FilterPanelProps {
  filters: PanelFilters
  onChange: (filters: PanelFilters) => void
}

export function FilterPanel({ filters, onChange }: FilterPanelProps) {
  const categories = useCategories().data?.data ?? []
  const labelOf = categoryNames(categories)
  return (
    <div className="grid gap-4">
      <ChoiceFilter
        label="Status"
        any="All Status"
        value={filters.status}
        options={PRODUCT_STATUS_OPTIONS}
        onChange={(status) => onChange({ ...filters, status })}
      />
      <ChoiceFilter
        label="Stock"
        any="All Stock"
        value={filters.stock}
        options={PRODUCT_STOCK_OPTIONS}
        onChange={(stock) => onChange({ ...filters, stock })}
      />
      <ChoiceFilter
        label="Category"
        any="All Categories"
        value={filters.category_id?.toString()}
        options={categories.map((one) => ({ value: String(one.id), label: labelOf(one) }))}
        onChange={(id) => onChange({ ...filters, category_id: id ? Number(id) : undefined })}
      />
      {isFiltered(filters) && <ClearFilters onClick={() => onChange({})} />}
    </div>
  )
}
