/*
 * Lists the shop's payment methods in a card per group and opens two panels from them. One read
 * feeds everything: it is put in order, split by GROUP_OF, and looked up again for the method that
 * is open. Pressing a row shows the offer panel, which can pass on to the account form; "Add
 * account" opens that same form without a row. The offer panel is given as siblings the methods of
 * the same type, not of the same card, so cash and cod don't count as neighbours.
 */
import { Plus } from 'lucide-react'
import { type PaymentMethod, usePaymentMethods } from '@/data/payments/payment-methods'
import { Button } from '@/ui/base/button'
import { Can } from '@/ui/base/can'
import { Card, CardDescription, CardTitle } from '@/ui/base/card'
import { EmptyState } from '@/ui/base/empty-state'
import { LoadFailed } from '@/ui/base/load-failed'
import { PageHeader } from '@/ui/base/page-header'
import { Skeleton } from '@/ui/base/skeleton'
import { OnDemand } from '@/ui/overlay/on-demand'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { inOrder } from './method-order'
import { MethodRow } from './method-row'
import { MethodSheet } from './method-sheet'
import { GROUP_OF, PAYMENT_GROUPS } from './payment-groups'

/**
 * Imports the form only when it is called, which keeps the form out of the page's first load.
 */
const loadForm = () => import('./payment-method-form')

/** How the shop takes money: every method, and where each is offered. */
export default function PaymentSettingsPage() {
  const read = usePaymentMethods(undefined, true)
  const { row: opened, show, panel } = useOpenRecord<PaymentMethod, 'offer' | 'account'>()
  // Stays undefined until a first read succeeds, which is not the same as an empty list: no cards
  // are drawn, so nothing claims that there are no methods. If a later read fails, the old rows
  // stay and the failure shows as a notice above them.
  const methods = read.data && inOrder(read.data.data)
  // Prefers the row from the latest read, so an open panel follows changes made since it was
  // opened. The row as it was opened stands in when the list no longer has it.
  const method = methods?.find(({ id }) => id === opened?.id) ?? opened
  return (
    <>
      <PageHeader
        title="Payment settings"
        description="Turn payment methods on or off and choose where each one is offered."
        breadcrumbs={[
          { label: 'Home', href: '/dashboard' },
          { label: 'Settings', href: '/dashboard/settings' },
          { label: 'Payments' },
        ]}
      />
      <div className="grid gap-4">
        {read.isError && <LoadFailed form={methods ? 'notice' : 'panel'} what="Payment methods" read={read} />}
        {read.isPending && (
          <>
            <Skeleton className="h-48 rounded-card" />
            <Skeleton className="h-48 rounded-card" />
          </>
        )}
        {methods &&
          Object.entries(PAYMENT_GROUPS).map(([key, { title, description, icon, hint }]) => {
            // Gateways that are off are left out, while a manual account that is off keeps its row
            // and can be turned on there. A shop whose gateways are all off therefore sees the
            // empty card with its hint.
            const rows = methods.filter(
              ({ type, is_active }) => GROUP_OF[type] === key && (key !== 'gateway' || is_active),
            )
            return (
              <Card key={key}>
                <header className="flex flex-wrap items-center justify-between gap-3 px-4 py-3">
                  <div className="min-w-0 flex-1 basis-40">
                    <CardTitle>{title}</CardTitle>
                    <CardDescription>{description}</CardDescription>
                  </div>
                  {key === 'manual' && (
                    <Can ability="accounting.payment_methods.create">
                      <Button size="sm" onClick={() => show('account')}>
                        <Plus aria-hidden />
                        Add account
                      </Button>
                    </Can>
                  )}
                </header>
                {rows.length > 0 ? (
                  <ul aria-label={title} className="divide-y border-t">
                    {rows.map((row) => (
                      <MethodRow key={row.id} method={row} onOpen={() => show('offer', row)} />
                    ))}
                  </ul>
                ) : (
                  <EmptyState
                    icon={icon}
                    title={`No ${title.toLowerCase()} yet`}
                    description={hint}
                    className="rounded-none border-0 border-t border-solid border-border py-8"
                  />
                )}
              </Card>
            )
          })}
      </div>
      {method && (
        <MethodSheet
          {...panel('offer')}
          method={method}
          siblings={methods?.filter(({ type }) => type === method.type) ?? []}
          isFresh={!read.isFetching && !read.isError}
          onAccount={() => show('account', method)}
        />
      )}
      <OnDemand load={loadForm} {...panel('account')} type="manual" method={opened} />
    </>
  )
}
