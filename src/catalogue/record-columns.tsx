import { Image } from 'lucide-react'
import type { ReactNode } from 'react'
import { Badge } from '@/ui/base/badge'
import { Absent } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'

/** A record's picture beside its name, with its part of the storefront's address below. */
export const pictureCell = (picture: string | null, slug: string, name: ReactNode) => (
  <div className="flex items-center gap-2.5">
    {picture ? (
      <img src={picture} alt="" loading="lazy" className="size-10 shrink-0 rounded-small object-cover" />
    ) : (
      <span className="grid size-10 shrink-0 place-items-center rounded-small bg-secondary text-muted-text">
        <Image aria-hidden className="size-4" />
      </span>
    )}
    <div className="grid min-w-0 justify-items-start">
      {name}
      <span className="text-small wrap-anywhere text-muted-text">{slug}</span>
    </div>
  </div>
)

export const productsColumn = <Row extends { products_count: number }>(): Column<Row> => ({
  id: 'products_count',
  header: 'Products',
  align: 'right',
  cell: (row) => String(row.products_count ?? 0),
})

export const featuredColumn = <Row extends { is_featured: boolean }>(): Column<Row> => ({
  id: 'is_featured',
  header: 'Featured',
  cell: (row) => (row.is_featured ? <Badge variant="warning">Featured</Badge> : <Absent />),
})
