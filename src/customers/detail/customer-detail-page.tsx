import { AddressText } from '@/customers/addresses/address-text'
import { CustomerLabelChips } from '@/customers/labels/customer-label-chips'
import { CustomerNotesCard } from '@/customers/notes/customer-notes'
import { creditLimitText } from '@/customers/owed'
import { type Customer, type CustomerDetail, useCustomer } from '@/data/customers/customers'
import { toNumber } from '@/lib/money'
import { useRouteId } from '@/lib/navigation'
import { isOwed } from '@/payments/payment-lines'
import { Outdated } from '@/ui/base/outdated'
import { RecordPage } from '@/ui/base/record-page'
import { Skeleton } from '@/ui/base/skeleton'
import { Money } from '@/ui/figures/money'
import { CustomerHeader } from './customer-header'
import { CustomerInsightsPanel } from './customer-insights-panel'
import { LinesCard, StatLine } from './insight-cards'
import { PurchaseHistoryTable } from './purchase-history-table'

export default function CustomerDetailPage() {
  const id = useRouteId()
  const read = useCustomer(id || null)
  return (
    <RecordPage
      id={id}
      read={read}
      what="The customer"
      missing={{
        title: 'Customer not found',
        description: "This customer may have been removed or you don't have access to them.",
        list: { label: 'Customers', href: '/dashboard/customers' },
      }}
      skeleton={<PageSkeleton />}
    >
      {({ data: customer, meta }) => (
        <div key={customer.id} className="@container grid grid-cols-1 gap-4">
          <Outdated read={read} />
          <CustomerHeader customer={customer} />
          <CustomerInsightsPanel customerId={customer.id}>
            <div className="grid grid-cols-1 items-start gap-4 @2xl:grid-cols-3">
              <CreditStandingCard meta={meta} />
              <div className="@2xl:col-span-2">
                <CustomerAddressesCard addresses={customer.addresses} />
              </div>
              <LabelsCard customer={customer} />
              <div className="@2xl:col-span-2">
                <CustomerNotesCard customerId={customer.id} />
              </div>
            </div>
            <PurchaseHistoryTable customerId={customer.id} />
          </CustomerInsightsPanel>
        </div>
      )}
    </RecordPage>
  )
}

const CreditStandingCard = ({ meta }: Pick<CustomerDetail, 'meta'>) => (
  <LinesCard title="Credit standing">
    <StatLine label="Credit limit" value={creditLimitText(meta.effective_credit_limit)} />
    <StatLine
      label="Outstanding"
      value={
        <Money
          value={meta.outstanding_balance}
          className={toNumber(meta.outstanding_balance) > 0 ? 'text-destructive' : undefined}
        />
      }
    />
    {isOwed(meta.paid_ahead) && <StatLine label="Paid ahead" value={<Money value={meta.paid_ahead} />} />}
  </LinesCard>
)

const CustomerAddressesCard = ({ addresses }: Pick<Customer, 'addresses'>) => (
  <LinesCard title="Addresses">
    {addresses.length === 0 && <p className="py-2 text-table text-muted-text">No saved addresses yet.</p>}
    {addresses.map((address) => (
      <div key={address.id} className="flex py-2 text-table">
        <AddressText address={address} />
      </div>
    ))}
  </LinesCard>
)

const LabelsCard = ({ customer }: { customer: Customer }) => (
  <LinesCard title="Labels">
    <div className="grid gap-2 pb-2">
      <CustomerLabelChips labels={customer.labels} />
      <p className="text-small text-muted-text">
        A label's discount applies automatically to this customer's new orders. Edit labels from the customer form.
      </p>
    </div>
  </LinesCard>
)

const PageSkeleton = () => (
  <div className="grid gap-4">
    <Skeleton className="h-9 w-64 max-w-full" />
    <div className="grid gap-4 lg:grid-cols-2">
      <Skeleton className="h-48" />
      <Skeleton className="h-48" />
    </div>
    <Skeleton className="h-96" />
  </div>
)
