import { CircleCheck, SlidersHorizontal } from 'lucide-react'
import { useAttributes, useDeleteAttribute, useToggleAttribute } from '@/data/catalogue/attributes'
import { Badge } from '@/ui/base/badge'
import { countActive } from '@/ui/figures/kpi-strip'
import { DetailRow } from '@/ui/overlay/detail-sheet'
import { OnDemand } from '@/ui/overlay/on-demand'
import { Absent } from '@/ui/table/column-kinds'
import { RecordList } from '@/ui/table/record-list'

const loadForm = () => import('./attribute-form')

const KPIS = [
  { key: 'total', label: 'Total Attributes', icon: SlidersHorizontal },
  { key: 'active', label: 'Active', icon: CircleCheck },
]

const Values = ({ values }: { values: string[] }) =>
  values.length === 0 ? (
    <Absent />
  ) : (
    <span className="flex flex-wrap gap-1">
      {values.map((value) => (
        <Badge key={value} variant="secondary" className="font-medium md:max-w-72">
          {value}
        </Badge>
      ))}
    </span>
  )

export default function AttributesPage() {
  const list = useAttributes()
  return (
    <RecordList
      one="attribute"
      title="Attributes"
      description="Define the variation axes (e.g. Color, Size) used to build product variants."
      right="catalog.groups"
      read={list}
      kpis={KPIS}
      counts={countActive(list.data?.data)}
      columns={[
        {
          id: 'values',
          header: 'Values',
          cell: ({ values }) => <Values values={values} />,
          className: 'min-w-60 whitespace-normal',
        },
      ]}
      details={({ values, is_active }) => (
        <>
          <DetailRow label="Values" value={values.join(', ') || undefined} />
          <DetailRow label="Status" value={is_active ? 'Active' : 'Inactive'} />
        </>
      )}
      form={(panel, attribute) => <OnDemand load={loadForm} {...panel} attribute={attribute} />}
      toggle={useToggleAttribute()}
      effects={{
        off: 'It will no longer be usable when building product variants.',
        on: 'It will become usable when building product variants again.',
      }}
      remove={useDeleteAttribute()}
    />
  )
}
