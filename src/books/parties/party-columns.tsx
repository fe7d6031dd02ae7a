/*
 * Describes how a party becomes a table row, from its name and balances to its buttons. Nothing is
 * saved here: a button passes a panel name and its party to `show`, and the caller opens the
 * matching overlay. What a row offers depends on two tests. Settling and adding entries need a
 * booked id, while editing and deleting need `isOwn`; viewing is open to every row.
 */
import { BanknoteArrowDown, BanknoteArrowUp, Eye, type LucideIcon, Pencil, Trash2 } from 'lucide-react'
import { isOwn, type Party } from '@/data/books/parties'
import { toNumber } from '@/lib/money'
import { Button } from '@/ui/base/button'
import { DropdownMenuItem } from '@/ui/base/dropdown-menu'
import { RowLink, ShortName } from '@/ui/base/row-link'
import { cn } from '@/ui/cn'
import { Money } from '@/ui/figures/money'
import { formatPhone } from '@/ui/format'
import { Absent, actionsColumn } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'
import { MoreActions } from '@/ui/table/row-actions'
import { bookedId, typeName } from './party-groups'

/**
 * Each name needs an overlay on the page that asks `panel` for it, or a button that shows it would
 * open nothing.
 */
export type PartyPanel = 'add' | 'view' | 'collect' | 'pay' | 'income' | 'expense' | 'edit' | 'delete'

type ShowParty = (panel: PartyPanel, party: Party) => void

export const partyColumns = (show: ShowParty): Column<Party>[] => [
  {
    accessorKey: 'name',
    header: 'Name',
    // The second line and the Type and Contact columns are two halves of one switch at the xl
    // width. If only one breakpoint is changed, the details appear twice or not at all at some
    // widths. The dot belongs to the phone's span, so a party without a phone shows just its type.
    cell: (party) => (
      <>
        <RowLink onClick={() => show('view', party)}>
          <ShortName>{party.name}</ShortName>
        </RowLink>
        <p className="text-table font-normal text-muted-text xl:hidden">
          {party.phone && <span className="text-heading">{formatPhone(party.phone)} · </span>}
          {typeName(party)}
        </p>
      </>
    ),
    className: 'w-full',
  },
  // On smaller screens both stand below the name, or what the shop owes would find no room.
  {
    id: 'type',
    header: 'Type',
    accessorFn: typeName,
    className: 'px-2 max-xl:hidden',
    meta: { hideInMobileCard: true },
  },
  {
    accessorKey: 'phone',
    header: 'Contact',
    cell: ({ phone }) => (phone ? formatPhone(phone) : <Absent />),
    className: 'px-2 tabular-nums max-xl:hidden',
    meta: { hideInMobileCard: true },
  },
  balanceColumn('due', 'Dues (Receivable)', (party) => show('collect', party)),
  balanceColumn('owe', 'Owe (Payable)', (party) => show('pay', party)),
  actionsColumn((party) => <PartyActions party={party} show={show} />),
]

/**
 * `head` follows from `slot`: the heading has to end where the amounts do, left of the button. In
 * spacing units that is the slot, the gap of 2 and the cell padding of 2, so 17 + 2 + 2 = 21 for
 * dues and 11 + 2 + 2 = 15 for the other side. A longer button word means changing both.
 */
const BALANCES = {
  due: {
    color: 'text-success',
    action: 'Receive',
    title: 'Record received due payment',
    slot: 'w-17',
    head: '[th&]:pr-21',
  },
  owe: {
    color: 'text-destructive',
    action: 'Pay',
    title: 'Record payment',
    slot: 'w-11',
    head: '[th&]:pr-15',
  },
}

/** An amount with the way to settle it. The amounts end on one line, whether a button follows or not. */
function balanceColumn(side: 'due' | 'owe', header: string, onSettle: (party: Party) => void): Column<Party> {
  const { color, action, title, slot, head } = BALANCES[side]
  return {
    accessorKey: side,
    header,
    isAmount: true,
    className: cn('px-2 [th&]:text-end [th&]:*:text-end [th&]:leading-4 [th&]:whitespace-normal', head),
    cell: (party) => {
      // Balances are strings, and "0.00" would be truthy, so the test needs a number. An open
      // balance without a booked id still stands out in colour, but gets no button.
      const isOpen = toNumber(party[side]) > 0
      return (
        <div className={cn('flex items-center justify-end gap-2 max-md:gap-1.5', isOpen ? color : 'text-muted-text')}>
          <Money value={party[side]} className={cn(isOpen && 'font-semibold max-md:text-title-small')} />
          <span className={cn('shrink-0 max-md:w-17', slot)}>
            {isOpen && bookedId(party) !== undefined && (
              <Button
                variant="outline"
                size="sm"
                title={title}
                aria-label={`${action} ${party.name}`}
                onClick={() => onSettle(party)}
                className="w-full px-0 max-md:text-inherit md:-my-1.5"
              >
                {action}
              </Button>
            )}
          </span>
        </div>
      )
    },
  }
}

interface PartyActionProps {
  icon: LucideIcon
  label: string
  /** What phones show beside the icon: they have no tooltips. */
  word?: string
  party: Party
  onPress: () => void
  className?: string
}

/**
 * The party's name goes into the accessible label, so that the same button in different rows can
 * be told apart. With a `word` the button widens below md to fit it; from md on it is a square
 * icon again.
 */
const PartyAction = ({ icon: Icon, label, word, party, onPress, className }: PartyActionProps) => (
  <Button
    variant="ghost"
    size="icon-sm"
    title={label}
    aria-label={`${label} ${party.name}`}
    onClick={onPress}
    className={cn(word && 'max-md:w-auto max-md:px-2', className)}
  >
    <Icon aria-hidden />
    {word && <span className="md:hidden">{word}</span>}
  </Button>
)

/** Each action keeps its place when others are missing. */
function PartyActions({ party, show }: { party: Party; show: ShowParty }) {
  // Ties the party and the press handler to one panel, so a button can't open a panel for another
  // row.
  const action = (panel: PartyPanel) => ({ party, onPress: () => show(panel, party) })
  // From md on the grid has four fixed places: income, expense, view and the menu. View is pinned
  // to the third, so it stays there when the first two are missing, and the menu falls into the
  // fourth. Another action means changing both the column count and that start. Below md the row
  // is a wrapping flex line, where the pin has no effect.
  return (
    <div className="flex flex-wrap justify-end md:grid md:grid-cols-[repeat(4,2rem)]">
      {bookedId(party) !== undefined && (
        <>
          <PartyAction {...action('income')} icon={BanknoteArrowDown} label="Add income" word="Income" />
          <PartyAction {...action('expense')} icon={BanknoteArrowUp} label="Add expense" word="Expense" />
        </>
      )}
      <PartyAction {...action('view')} icon={Eye} label="View details" className="col-start-3" />
      {isOwn(party) && (
        <MoreActions bare name={party.name}>
          <DropdownMenuItem onClick={() => show('edit', party)}>
            <Pencil aria-hidden />
            Edit
          </DropdownMenuItem>
          <DropdownMenuItem variant="destructive" onClick={() => show('delete', party)}>
            <Trash2 aria-hidden />
            Delete
          </DropdownMenuItem>
        </MoreActions>
      )}
    </div>
  )
}
