import { CircleCheck, Tag } from 'lucide-react'
import { productsColumn } from '@/catalogue/record-columns'
import { useDeleteLabel, useLabels, useToggleLabel } from '@/data/catalogue/labels'
import { cn } from '@/ui/cn'
import { countActive } from '@/ui/figures/kpi-strip'
import { DetailRow } from '@/ui/overlay/detail-sheet'
import { OnDemand } from '@/ui/overlay/on-demand'
import { RecordList } from '@/ui/table/record-list'
import { LabelBadge } from './label-badge'

const loadForm = () => import('./product-label-form')

const KPIS = [
  { key: 'total', label: 'Total Labels', icon: Tag },
  { key: 'active', label: 'Active', icon: CircleCheck },
]

const Color = ({
  color,
  name = color,
  className,
}: {
  color: string | null
  name?: string | null
  className?: string
}) => (
  <span className={cn('inline-flex items-center gap-1.5', className)}>
    <span
      aria-hidden
      className="size-4 rounded-small border border-border-strong"
      style={{ background: color ?? '' }}
    />
    {name ?? '—'}
  </span>
)

export default function ProductLabelsPage() {
  const list = useLabels()
  return (
    <RecordList
      one="label"
      title="Labels"
      description="Create colored badges (e.g. New, Sale) shown on storefront product cards."
      right="catalog.groups"
      read={list}
      kpis={KPIS}
      counts={countActive(list.data?.data)}
      name={(label) => <LabelBadge label={label} className="md:max-w-80" />}
      columns={[
        {
          id: 'color',
          header: 'Colors',
          cell: ({ color, bg_color }) => (
            <>
              <Color color={color} className="mr-3" />
              <Color color={bg_color} />
            </>
          ),
          meta: { hideInMobileCard: true },
        },
        productsColumn(),
      ]}
      details={(label) => (
        <>
          <DetailRow label="Color" value={<Color color={label.bg_color ?? label.color} name={label.color} />} />
          <DetailRow label="Status" value={label.is_active ? 'Active' : 'Inactive'} />
          <DetailRow label="Products" value={label.products_count ?? 0} />
        </>
      )}
      form={(panel, label) => <OnDemand load={loadForm} {...panel} label={label} />}
      toggle={useToggleLabel()}
      effects={{
        off: 'It will no longer be shown on storefront product cards.',
        on: 'It will be shown on storefront product cards again.',
      }}
      remove={useDeleteLabel()}
    />
  )
}
