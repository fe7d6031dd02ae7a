/*
 * Offers a grid for creating many customers at once and returns to the customer list when all of
 * them are created. The grid is held back behind a skeleton until its columns are settled.
 */
import { BulkCreateSheet } from '@/bulk/bulk-create-sheet'
import { useKeepsDebts } from '@/data/customers/customers'
import { useCustomerBulkConfig } from '@/data/customers/customers-bulk'
import { useMe } from '@/lib/me'
import { navigate } from '@/lib/navigation'
import { PageHeader } from '@/ui/base/page-header'
import { Skeleton } from '@/ui/base/skeleton'

export default function BulkCreateCustomersPage() {
  const config = useCustomerBulkConfig()
  // Which columns the grid has depends on the user's rights, and on what the server keeps.
  const isPending = useMe().isPending
  // False is an answer too; only undefined means that it isn't known yet. Testing for a falsy
  // value would leave the skeleton up forever where no debts are kept.
  const isKnown = useKeepsDebts() !== undefined
  return (
    <>
      <PageHeader
        breadcrumbs={[{ label: 'Customers', href: '/dashboard/customers' }, { label: 'Bulk create' }]}
        title="Bulk create customers"
        description="Type rows, paste from a spreadsheet, or view/edit the grid as JSON. Valid rows are created immediately; invalid rows stay in the grid for you to fix."
      />
      {isPending || !isKnown ? (
        <Skeleton className="h-96" />
      ) : (
        <BulkCreateSheet {...config} onAllCreated={() => navigate('/dashboard/customers')} />
      )}
    </>
  )
}
