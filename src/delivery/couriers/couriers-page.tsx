import { useCouriers } from '@/data/delivery/couriers'
import { Awaited } from '@/ui/base/awaited'
import { PageHeader } from '@/ui/base/page-header'
import { CourierAreaRulesTable } from './courier-area-rules'
import { CourierList } from './courier-list'

export default function CouriersPage() {
  return (
    <div className="grid gap-6">
      <section>
        <CourierList
          title={
            <PageHeader
              title="Couriers"
              description="Connect and manage the courier providers you dispatch orders through."
              className="mb-0"
            />
          }
        />
      </section>
      <Awaited read={useCouriers()}>
        <CourierAreaRulesTable />
      </Awaited>
    </div>
  )
}
