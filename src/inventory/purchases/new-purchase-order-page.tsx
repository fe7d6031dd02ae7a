import { navigate } from '@/lib/navigation'
import { PageHeader } from '@/ui/base/page-header'
import { PurchaseOrderForm } from './purchase-order-form'

const LIST = '/dashboard/purchase-orders'

export default function NewPurchaseOrderPage() {
  const leaveTo = (address: string) => navigate(address, { saved: true })
  return (
    <>
      <PageHeader
        title="New purchase order"
        description="Order stock from a supplier and optionally record an advance payment."
        breadcrumbs={[{ label: 'Purchase orders', href: LIST }, { label: 'New' }]}
      />
      <PurchaseOrderForm onSuccess={(id) => leaveTo(`${LIST}?id=${id}`)} onCancel={() => leaveTo(LIST)} />
    </>
  )
}
