import { Mail, Pencil, Phone, Trash2 } from 'lucide-react'
import { type Customer, useDeleteCustomer } from '@/data/customers/customers'
import { navigate } from '@/lib/navigation'
import { Button } from '@/ui/base/button'
import { Can } from '@/ui/base/can'
import { PageHeader } from '@/ui/base/page-header'
import { formatPhone } from '@/ui/format'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { OnDemand } from '@/ui/overlay/on-demand'
import { useOpenRecord } from '@/ui/overlay/open-record'

const loadForm = () => import('@/customers/customer-form')

export function CustomerHeader({ customer }: { customer: Customer }) {
  const { show, panel } = useOpenRecord<Customer, 'edit' | 'delete'>()
  const remove = useDeleteCustomer()
  return (
    <>
      <PageHeader
        className="mb-0"
        title={customer.name}
        description={
          <span className="flex flex-wrap items-center gap-x-4 gap-y-1 [&_svg]:size-3.5">
            <span className="flex items-center gap-1.5">
              <Phone aria-hidden />
              {customer.phone ? formatPhone(customer.phone) : '—'}
            </span>
            <span className="flex items-center gap-1.5">
              <Mail aria-hidden />
              {customer.email ?? '—'}
            </span>
          </span>
        }
        actions={
          <>
            <Can ability="customers.update">
              <Button variant="outline" onClick={() => show('edit')}>
                <Pencil aria-hidden />
                Edit
              </Button>
            </Can>
            <Can ability="customers.delete">
              <Button variant="outline" className="text-destructive" onClick={() => show('delete')}>
                <Trash2 aria-hidden />
                Delete
              </Button>
            </Can>
          </>
        }
      />
      <OnDemand load={loadForm} {...panel('edit')} customer={customer} />
      <ConfirmDialog
        {...panel('delete')}
        title="Delete customer?"
        description={`"${customer.name}" will be permanently removed.`}
        confirmLabel="Delete"
        loading={remove.isPending}
        onConfirm={() =>
          remove.mutate(customer.id, { onSuccess: () => navigate('/dashboard/customers', { replace: true }) })
        }
      />
    </>
  )
}
