import { BulkCreateSheet } from '@/bulk/bulk-create-sheet'
import { useCustomerBulkConfig } from '@/data/customers/customers-bulk'
import { navigate } from '@/lib/navigation'
import { PageHeader } from '@/ui/base/page-header'

export default function BulkCreateCustomersPage() {
  const config = useCustomerBulkConfig()
  return (
    <>
      <PageHeader
        breadcrumbs={[{ label: 'Customers', href: '/dashboard/customers' }, { label: 'Bulk create' }]}
        title="Bulk create customers"
        description="Type rows, paste from a spreadsheet, or view/edit the grid as JSON. Valid rows are created immediately; invalid rows stay in the grid for you to fix."
      />
      <BulkCreateSheet {...config} onAllCreated={() => navigate('/dashboard/customers')} />
    </>
  )
}
