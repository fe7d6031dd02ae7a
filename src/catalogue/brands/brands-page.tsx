import { Award, CircleCheck, Star } from 'lucide-react'
import { featuredColumn, pictureCell, productsColumn } from '@/catalogue/record-columns'
import { useBrands, useDeleteBrand, useToggleBrand } from '@/data/catalogue/brands'
import { isWebAddress } from '@/lib/read-url'
import { DetailRow } from '@/ui/overlay/detail-sheet'
import { OnDemand } from '@/ui/overlay/on-demand'
import { Absent } from '@/ui/table/column-kinds'
import { RecordList } from '@/ui/table/record-list'

const loadForm = () => import('./brand-form')

const KPIS = [
  { key: 'total', label: 'Total Brands', icon: Award },
  { key: 'active', label: 'Active', icon: CircleCheck },
  { key: 'featured', label: 'Featured', icon: Star },
]

function Website({ address }: { address: string | null }) {
  if (!address) return <Absent />
  const text = address.replace(/^https?:\/\//, '')
  if (!isWebAddress(address)) return text
  return (
    <a
      href={address}
      target="_blank"
      rel="noreferrer"
      title={text}
      className="block truncate text-primary underline-offset-[3px] hover:underline md:max-w-72"
    >
      {text}
    </a>
  )
}

export default function BrandsPage() {
  const list = useBrands()
  return (
    <RecordList
      one="brand"
      title="Brands"
      description="Manage the manufacturers and labels your products belong to."
      right="catalog.groups"
      read={list}
      kpis={KPIS}
      counts={list.data?.meta.kpis}
      nameCell={({ logo, slug }, name) => pictureCell(logo, slug, name)}
      columns={[
        { id: 'website', header: 'Website', cell: ({ website }) => <Website address={website} /> },
        productsColumn(),
        featuredColumn(),
      ]}
      details={(brand) => (
        <>
          <DetailRow label="Slug" value={brand.slug} />
          <DetailRow label="Website" value={brand.website} />
          <DetailRow label="Featured" value={brand.is_featured ? 'Yes' : 'No'} />
          <DetailRow label="Status" value={brand.is_active ? 'Active' : 'Inactive'} />
          <DetailRow label="Products" value={brand.products_count ?? 0} />
        </>
      )}
      form={(panel, brand) => <OnDemand load={loadForm} {...panel} brand={brand} />}
      toggle={useToggleBrand()}
      effects={{
        off: 'It will no longer be selectable for products or visible in the storefront.',
        on: 'It will become selectable for products and visible in the storefront again.',
      }}
      remove={useDeleteBrand()}
    />
  )
}
