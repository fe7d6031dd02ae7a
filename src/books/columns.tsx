import { type Amount, toNumber } from '@/lib/money'
import { cn } from '@/ui/cn'
import { Money } from '@/ui/figures/money'
import { SignedAmount } from '@/ui/figures/signed-amount'
import { categoryLabel } from '@/ui/format'
import { Absent } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'

// What the lists of the books have in common. Category and party are named in exports as well.

/** For what the first line of a phone card says already. */
export const IN_HEAD = { hideInMobileCard: true }

/** Ten columns beside an open menu leave no room for wide gaps. */
export const closeTogether = <Row,>(columns: Column<Row>[]) =>
  columns.map((column) => ({ ...column, className: cn(column.className, 'px-1.5') }))

interface Categorised {
  category: { name: string } | null
}

interface WithParty {
  party: { name: string } | null
}

export const categoryColumn = <Row extends Categorised>(header = 'Category'): Column<Row> => ({
  id: 'category',
  header,
  accessorFn: ({ category }) => categoryLabel(category?.name),
  className: 'min-w-18 whitespace-normal',
})

export const partyColumn = <Row extends WithParty>(): Column<Row> => ({
  id: 'party',
  header: 'Party',
  accessorFn: ({ party }) => party?.name,
  cell: ({ party }) => (party ? <span className="line-clamp-2">{party.name}</span> : <Absent />),
  className: 'min-w-22 whitespace-normal',
})

export const noteColumn = <Row extends { note: string | null }>(): Column<Row> => ({
  id: 'note',
  header: 'Note',
  accessorFn: ({ note }) => note,
  cell: ({ note }) => (note ? <span className="line-clamp-2">{note}</span> : <Absent />),
  className: 'min-w-16 whitespace-normal',
})

/** An amount that came in, or went out. */
export const signedColumn = <Row,>(
  key: keyof Row & string,
  header: string,
  isIn: (row: Row) => boolean,
): Column<Row> => ({
  accessorKey: key,
  header,
  align: 'right',
  isAmount: true,
  cell: (row) => <SignedAmount value={row[key] as Amount} positive={isIn(row)} />,
})

export const dueColumn = <Row extends { due: Amount }>(): Column<Row> => ({
  id: 'due',
  header: 'Due',
  accessorFn: ({ due }) => due,
  align: 'right',
  isAmount: true,
  cell: ({ due }) => <Due value={due} />,
})

const Due = ({ value }: { value: Amount }) => (
  <Money value={value} className={toNumber(value) > 0 ? 'text-destructive' : 'text-muted-text'} />
)
