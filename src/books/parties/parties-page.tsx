/*
 * Reads the list of parties once and derives the counts, the tabs and the table rows from that one
 * array through PARTY_GROUPS. What a user does with a party happens in overlays: a button calls
 * `show` with a panel name and mostly a row, and the overlay of that name takes its props from
 * `panel`. Settling, entries and editing save within their own sheets, while deleting is done here
 * once the dialog is confirmed.
 */
import { Plus, Users } from 'lucide-react'
import { useState } from 'react'
import { EntrySheet } from '@/books/entries/entry-sheet'
import { type Party, useDeleteParty, useParties } from '@/data/books/parties'
import { Button } from '@/ui/base/button'
import { Card } from '@/ui/base/card'
import { EmptyState } from '@/ui/base/empty-state'
import { PageHeader } from '@/ui/base/page-header'
import { Tabs, TabsContent, TabsList, TabsTrigger } from '@/ui/base/tabs'
import { Figure, figureClass } from '@/ui/figures/figure-section'
import { Money } from '@/ui/figures/money'
import { formatPhone } from '@/ui/format'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { DetailRow, DetailSheet } from '@/ui/overlay/detail-sheet'
import { OnDemand } from '@/ui/overlay/on-demand'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { DataTable } from '@/ui/table/data-table'
import { LEFT_OUT } from './booked-parties'
import { type PartyPanel, partyColumns } from './party-columns'
import { asBooked, bookedId, PARTY_GROUPS, partiesOf, typeName } from './party-groups'

/**
 * Adding and editing load the same module. The function is handed over uncalled, since calling it
 * is what starts the import.
 */
const loadForm = () => import('./party-form')
const loadSettlement = () => import('./party-settle-sheet')

/** Everyone who owes the store, or is owed by it. */
export default function PartiesPage() {
  // Holds the group object and not just its key, because `filterActive` compares it by identity
  // with the first group. A copy of "All" would count as a filter.
  const [shown, setShown] = useState(PARTY_GROUPS[0])
  const list = useParties({ browse: true })
  // Undefined until the list has arrived, which the figures show as a dash. An empty array is a
  // real answer and shows 0.
  const parties = list.data?.data
  // `party` can be undefined, so the settle sheets, which require one, are rendered only when it
  // is there. They get the row as it stands and look up its booked id themselves, while the entry
  // sheets get it through `asBooked`: a customer with id 7 and party_id 31 is booked under 31. The
  // add form gets no party at all, as that is how it knows to create one.
  const { row: party, show, close, panel } = useOpenRecord<Party, PartyPanel>()
  // Takes the row's plain id, which works because the row menu offers Delete only where `isOwn`
  // holds. The dialog closes by `onSettled`, so after a failure as well as a success.
  const remove = useDeleteParty()
  // A function, as the button stands in two places: at its usual size in the empty state and small
  // in the toolbar.
  const addButton = (size?: 'sm') => (
    <Button size={size} onClick={() => show('add')}>
      <Plus aria-hidden />
      Add Party
    </Button>
  )
  // The figures needn't add up to the total, since the manual group has no `countLabel`. With 3
  // customers, 2 vendors, 1 employee and 4 manual parties they read 10, 3, 2 and 1.
  return (
    <>
      <PageHeader title="Parties" description="Manage customers, vendors, employees, and business partners" />
      <Card className="@container mb-4 overflow-hidden">
        <div className="tiles-2 @md:tiles-4">
          {PARTY_GROUPS.filter(({ countLabel }) => countLabel).map((group) => (
            <Figure key={group.key} label={group.countLabel}>
              <p className={figureClass}>{parties ? partiesOf(group, parties).length : '—'}</p>
            </Figure>
          ))}
        </div>
      </Card>
      <Tabs
        value={shown.key}
        onValueChange={(key) => setShown(PARTY_GROUPS.find((group) => group.key === key) ?? PARTY_GROUPS[0])}
        className="grid grid-cols-1 gap-4"
      >
        <TabsList aria-label="Party type" className="justify-self-start">
          {PARTY_GROUPS.map(({ key, label }) => (
            <TabsTrigger key={key} value={key}>
              {label}
            </TabsTrigger>
          ))}
        </TabsList>
        <TabsContent value={shown.key}>
          <DataTable
            columns={partyColumns(show)}
            data={parties && partiesOf(shown, parties)}
            read={list}
            what="Parties"
            // Customers, suppliers and the store's own parties are counted apart.
            getRowId={({ source, id }) => `${source ?? 'party'} ${id}`}
            searchPlaceholder="Search parties…"
            labels={list.data?.isPart ? { noResults: LEFT_OUT } : undefined}
            filterActive={shown !== PARTY_GROUPS[0]}
            emptyState={
              <EmptyState
                icon={Users}
                title="No parties yet"
                description="Add whoever owes you money, or is owed some."
                action={addButton()}
              />
            }
            toolbar={addButton('sm')}
          />
        </TabsContent>
      </Tabs>
      <OnDemand load={loadForm} {...panel('add')} />
      <OnDemand load={loadForm} {...panel('edit')} party={party} />
      {party && (
        <>
          <OnDemand load={loadSettlement} {...panel('collect')} party={party} direction="in" />
          <OnDemand load={loadSettlement} {...panel('pay')} party={party} direction="out" />
        </>
      )}
      <EntrySheet kind="income" {...panel('income')} party={party && asBooked(party)} />
      <EntrySheet kind="expense" {...panel('expense')} party={party && asBooked(party)} />
      <DetailSheet {...panel('view')} title={party?.name}>
        {party && (
          <>
            <DetailRow label="Type" value={typeName(party)} />
            <DetailRow label="Phone" value={party.phone ? formatPhone(party.phone) : '—'} />
            <DetailRow label="Due (Receivable)" value={<Money value={party.due} />} />
            <DetailRow label="Owe (Payable)" value={<Money value={party.owe} />} />
            {bookedId(party) !== undefined && <Payments party={party} show={show} />}
          </>
        )}
      </DetailSheet>
      <ConfirmDialog
        {...panel('delete')}
        title="Delete party?"
        description="This action cannot be undone. The party record will be permanently removed."
        confirmLabel="Delete"
        loading={remove.isPending}
        onConfirm={() => party && remove.mutate(party.id, { onSettled: close })}
      />
    </>
  )
}

/** Payments ahead, and those that were written down under the wrong name: lists offer only what is owed. */
function Payments({ party, show }: { party: Party; show: (panel: PartyPanel, party: Party) => void }) {
  if (party.type !== 'customer' && party.type !== 'supplier') return null
  // A customer's payment comes in, so taking it back sends money out; for a supplier it is the
  // other way round. A 500 wrongly written down for a customer is undone by the pay sheet with
  // 500. `as const` keeps the names narrow enough for `show` to accept them.
  const [add, takeBack] = party.type === 'customer' ? (['collect', 'pay'] as const) : (['pay', 'collect'] as const)
  return (
    <div className="grid justify-items-start gap-3 pt-2">
      <p className="text-table text-muted-text">
        Was somebody else's payment written down here? Take it back by the same method, then add it under the right
        name.
      </p>
      <div className="flex flex-wrap gap-2">
        <Button variant="outline" onClick={() => show(add, party)}>
          Add a payment
        </Button>
        <Button variant="outline" onClick={() => show(takeBack, party)}>
          Take back a payment
        </Button>
      </div>
    </div>
  )
}
