/*
 * Puts the page header and the table of area rules around the courier list, which places the
 * header beside its add button.
 */
import { PageHeader } from '@/ui/base/page-header'
import { CourierAreaRulesTable } from './courier-area-rules'
import { CourierList } from './courier-list'

export default function CouriersPage() {
  return (
    <CourierList
      title={
        <PageHeader
          title="Couriers"
          description="Connect and manage the courier providers you dispatch orders through."
          className="mb-0"
        />
      }
    >
      <CourierAreaRulesTable />
    </CourierList>
  )
}
