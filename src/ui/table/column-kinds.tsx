import type { ReactNode } from 'react'
import { type Amount, toNumber } from '@/lib/money'
import { Badge } from '@/ui/base/badge'
import { Money } from '@/ui/figures/money'
import { type DateValue, formatDate, formatDateTime } from '@/ui/format'
import { SmartTimestamp } from '@/ui/smart-timestamp'
import type { Column } from './columns'
import { countText } from './labels'

// One word says how a column stands, reads, is searched and goes into files. What a screen adds wins.

export type More<Row> = Partial<Omit<Column<Row>, 'accessorKey' | 'id' | 'accessorFn'>>
type Key<Row> = keyof Row & string

/** For columns that a phone's card leaves out, since its head tells them already. */
export const onlyWide = { meta: { hideInMobileCard: true } }

export const Absent = () => <span className="text-muted-text">—</span>

export const isFilled = (value: unknown) => value !== null && value !== undefined && value !== ''

export const textColumn = <Row,>(key: Key<Row>, header: string, more?: More<Row>): Column<Row> => ({
  accessorKey: key,
  header,
  cell: (row) => (isFilled(row[key]) ? (row[key] as ReactNode) : <Absent />),
  ...more,
})

/** Exact, in the shop's currency; a number in spreadsheets. An absent amount is a dash, not zero. */
export const moneyColumn = <Row,>(key: Key<Row>, header: string, more?: More<Row>): Column<Row> => ({
  accessorKey: key,
  header,
  align: 'right',
  isAmount: true,
  cell: (row) => (isFilled(row[key]) ? <Money value={row[key] as Amount} /> : <Absent />),
  ...more,
})

const numberText = (value: number) => (Number.isInteger(value) ? countText(value) : String(value))

export const numberColumn = <Row,>(key: Key<Row>, header: string, more?: More<Row>): Column<Row> => ({
  accessorKey: key,
  header,
  align: 'right',
  cell: (row) => (isFilled(row[key]) ? numberText(toNumber(row[key])) : <Absent />),
  ...more,
})

const DAY = /^\d{4}-\d{2}-\d{2}$/

/** A day, or a moment in few words; files hold it in full. */
export const dateColumn = <Row,>(key: Key<Row>, header: string, more?: More<Row>): Column<Row> => ({
  accessorKey: key,
  header,
  cell: (row) => <SmartTimestamp date={row[key] as DateValue} style="table" />,
  meta: {
    exportValue: (row) => {
      const value = row[key] as DateValue
      if (!isFilled(value)) return ''
      return DAY.test(String(value)) ? formatDate(value) : formatDateTime(value)
    },
  },
  ...more,
})

export const ActiveBadge = ({ active }: { active: boolean }) => (
  <Badge variant={active ? 'success' : 'outline'}>{active ? 'Active' : 'Inactive'}</Badge>
)

export const activeColumn = <Row extends { is_active: boolean }>(): Column<Row> => ({
  id: 'is_active',
  accessorFn: (row) => (row.is_active ? 'Active' : 'Inactive'),
  header: 'Status',
  cell: (row) => <ActiveBadge active={row.is_active} />,
})

/** The last column: what can be done with a row. */
export const actionsColumn = <Row,>(cell: NonNullable<Column<Row>['cell']>): Column<Row> => ({
  id: 'actions',
  header: () => <span className="sr-only">Actions</span>,
  enableHiding: false,
  cell,
})
