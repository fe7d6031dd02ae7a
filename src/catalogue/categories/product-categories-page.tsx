import { CircleCheck, FolderTree, Layers, Star } from 'lucide-react'
import { featuredColumn, pictureCell, productsColumn } from '@/catalogue/record-columns'
import { useCategories, useDeleteCategory, useToggleCategory } from '@/data/catalogue/categories'
import { DetailRow } from '@/ui/overlay/detail-sheet'
import { OnDemand } from '@/ui/overlay/on-demand'
import { RecordList } from '@/ui/table/record-list'

const loadForm = () => import('./product-category-form')

const KPIS = [
  { key: 'total', label: 'Total Categories', icon: FolderTree },
  { key: 'active', label: 'Active', icon: CircleCheck },
  { key: 'featured', label: 'Featured', icon: Star },
  { key: 'root', label: 'Top Level', icon: Layers },
]

export default function ProductCategoriesPage() {
  const list = useCategories()
  return (
    <RecordList
      one="category"
      title="Categories"
      description="Organize your catalog into a browsable category tree."
      right="catalog.groups"
      read={list}
      kpis={KPIS}
      counts={list.data?.meta.kpis}
      nameCell={({ thumbnail, slug }, name) => pictureCell(thumbnail, slug, name)}
      columns={[
        {
          id: 'parent',
          header: 'Parent',
          cell: ({ parent_name }) => parent_name ?? <span className="text-muted-text">Top level</span>,
          meta: { exportValue: ({ parent_name }) => parent_name },
        },
        productsColumn(),
        featuredColumn(),
      ]}
      details={(category) => (
        <>
          <DetailRow label="Slug" value={category.slug} />
          <DetailRow label="Parent" value={category.parent_name} />
          <DetailRow label="Sort order" value={category.sort_order} />
          <DetailRow label="Featured" value={category.is_featured ? 'Yes' : 'No'} />
          <DetailRow label="Status" value={category.is_active ? 'Active' : 'Inactive'} />
          <DetailRow label="Products" value={category.products_count ?? 0} />
          <DetailRow label="Subcategories" value={category.children_count ?? 0} />
        </>
      )}
      form={(panel, category) => <OnDemand load={loadForm} {...panel} category={category} />}
      toggle={useToggleCategory()}
      effects={{
        off: 'It will no longer be selectable for products or visible in the storefront.',
        on: 'It will become selectable for products and visible in the storefront again.',
      }}
      remove={useDeleteCategory()}
    />
  )
}
