import { CircleCheck, CircleSlash, Clock, Factory } from 'lucide-react'
import { type Supplier, useDeleteSupplier, useSuppliers, useToggleSupplier } from '@/data/inventory/suppliers'
import { Link } from '@/lib/navigation'
import { Button } from '@/ui/base/button'
import { Money } from '@/ui/figures/money'
import { formatPhone } from '@/ui/format'
import { useIsMobile } from '@/ui/media-query'
import { DetailRow } from '@/ui/overlay/detail-sheet'
import { OnDemand } from '@/ui/overlay/on-demand'
import { Absent, moneyColumn, onlyWide, textColumn } from '@/ui/table/column-kinds'
import { useListState } from '@/ui/table/list-state'
import { RecordList } from '@/ui/table/record-list'

const loadForm = () => import('./supplier-form')

const KPIS = [
  { key: 'total', label: 'Total suppliers', icon: Factory },
  { key: 'active', label: 'Active', icon: CircleCheck },
  { key: 'inactive', label: 'Inactive', icon: CircleSlash },
]

export default function SuppliersPage() {
  const { asked, table } = useListState()
  const list = useSuppliers(asked)
  const toggle = useToggleSupplier()
  const isNarrow = useIsMobile()

  /** The server turns the flag over, so only those that stand the other way are sent. */
  const turnAll = async (ids: number[], on: boolean) => {
    const turned = list.data?.data.filter((one) => ids.includes(one.id) && one.is_active !== on) ?? []
    if (turned.length === 0) return
    return toggle.each(turned, {
      done: (count) => `${count} supplier(s) ${on ? 'activated' : 'deactivated'}`,
      failed: 'Bulk status update failed',
    })
  }
  return (
    <RecordList<Supplier>
      one="supplier"
      title="Suppliers"
      description="Manage the vendors you purchase stock from."
      right="purchasing.suppliers"
      read={list}
      table={{ ...table(list), onBulkStatus: (ids, on) => turnAll(ids as number[], on) }}
      empty={{ icon: Factory, description: 'Those you buy from will show here, ready for your purchase orders.' }}
      kpis={KPIS}
      counts={list.data?.meta.kpi}
      actions={
        <Button asChild variant="outline">
          <Link href="/dashboard/suppliers/lead-times">
            <Clock aria-hidden />
            Lead times
          </Link>
        </Button>
      }
      nameHeader="Name"
      nameCell={({ contact_person, phone }, name) => (
        <div className="grid justify-items-start">
          {name}
          {isNarrow && phone && <span className="text-table font-normal">{formatPhone(phone)}</span>}
          {contact_person && <span className="text-small font-normal text-muted-text">{contact_person}</span>}
        </div>
      )}
      columns={[
        textColumn('phone', 'Phone', { cell: ({ phone }) => (phone ? formatPhone(phone) : <Absent />), ...onlyWide }),
        textColumn('email', 'Email', { className: 'max-w-52 truncate', ...onlyWide }),
        moneyColumn('opening_balance', 'Opening balance'),
      ]}
      details={(supplier) => (
        <>
          <DetailRow label="Contact person" value={supplier.contact_person} />
          <DetailRow label="Phone" value={supplier.phone && formatPhone(supplier.phone)} />
          <DetailRow label="Email" value={supplier.email} />
          <DetailRow label="Address" value={supplier.address} />
          <DetailRow label="Tax number" value={supplier.tax_number} />
          <DetailRow
            label="Opening balance"
            value={supplier.opening_balance && <Money value={supplier.opening_balance} />}
          />
          <DetailRow label="Status" value={supplier.is_active ? 'Active' : 'Inactive'} />
          <DetailRow label="Notes" value={supplier.notes} />
        </>
      )}
      form={(panel, supplier) => <OnDemand load={loadForm} {...panel} supplier={supplier} />}
      toggle={toggle}
      effects={{
        off: 'It will no longer be available to select on purchase orders.',
        on: 'It will become available to select on purchase orders again.',
      }}
      remove={useDeleteSupplier()}
    />
  )
}
