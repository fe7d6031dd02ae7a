import { BulkCreateSheet } from '@/bulk/bulk-create-sheet'
import { useCustomerBulkConfig } from '@/data/customers/customers-bulk'
import { useMe } from '@/lib/me'
import { navigate } from '@/lib/navigation'
import { PageHeader } from '@/ui/base/page-header'
import { Skeleton } from '@/ui/base/skeleton'

export default function BulkCreateCustomersPage() {
  const config = useCustomerBulkConfig()
  // Which columns the grid has depends on the user's rights.
  const isPending = useMe().isPending
  return (
    <>
      <PageHeader
        breadcrumbs={[{ label: 'Customers', href: '/dashboard/customers' }, { label: 'Bulk create' }]}
        title="Bulk create customers"
        description="Type rows, paste from a spreadsheet, or view/edit the grid as JSON. Valid rows are created immediately; invalid rows stay in the grid for you to fix."
      />
      {isPending ? (
        <Skeleton className="h-96" />
      ) : (
        <BulkCreateSheet {...config} onAllCreated={() => navigate('/dashboard/customers')} />
      )}
    </>
  )
}
