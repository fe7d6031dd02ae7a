import type { DispatchPreflightRow } from '@/data/delivery/dispatch'
import { Link } from '@/lib/navigation'
import { Button } from '@/ui/base/button'
import { Checkbox } from '@/ui/base/checkbox'
import { useMediaQuery } from '@/ui/media-query'
import { Table, TableBody, TableCell, TableHead, TableHeader, TableRow } from '@/ui/table/table'
import { type FixKind, fixOf, idsOf, isBlocked } from './readiness'
import { Destination, FraudCheck, PaymentNote, Provider, Recipient } from './readiness-cells'

interface ReadinessTableProps {
  rows: DispatchPreflightRow[]
  /** What is wrong with the payments of an order. */
  paymentNote: (orderId: number) => string | undefined
  selected: ReadonlySet<number>
  onSelect: (ids: ReadonlySet<number>) => void
  onFix: (kind: FixKind, row: DispatchPreflightRow) => void
  /** Another page is opened instead. */
  onLeave: () => void
  /** What is shown is being checked again. */
  busy: boolean
}

/** Every order of a batch with what keeps it, where it goes and who takes it. */
export const ReadinessTable = (props: ReadinessTableProps) =>
  useMediaQuery('(min-width: 64rem)') ? <WideTable {...props} /> : <Blocks {...props} />

type RowProps = Omit<ReadinessTableProps, 'rows'> & { row: DispatchPreflightRow }

function Tick({ row, selected, onSelect, busy }: RowProps) {
  const toggle = () => {
    const next = new Set(selected)
    if (!next.delete(row.order_id)) next.add(row.order_id)
    onSelect(next)
  }
  return (
    <Checkbox
      aria-label={`Select order ${row.order_number}`}
      checked={selected.has(row.order_id)}
      disabled={busy || isBlocked(row)}
      onCheckedChange={toggle}
    />
  )
}

function FixButton({ row, onFix, onLeave, busy }: RowProps) {
  const fix = fixOf(row)
  if (!fix) return null
  if ('href' in fix) {
    return (
      <Button asChild variant="outline" size="sm" className="h-auto py-1 text-balance whitespace-normal">
        <Link href={fix.href} onClick={onLeave}>
          {fix.label}
        </Link>
      </Button>
    )
  }
  return (
    <Button variant="outline" size="sm" disabled={busy} onClick={() => onFix(fix.kind, row)}>
      {fix.label}
    </Button>
  )
}

const NONE = <span className="text-muted-text">—</span>

function TickAll({ rows, selected, onSelect, busy, id }: ReadinessTableProps & { id?: string }) {
  const open = rows.filter((row) => !isBlocked(row))
  return (
    <Checkbox
      id={id}
      aria-label="Select all"
      checked={open.length > 0 && selected.size === open.length}
      disabled={busy || open.length === 0}
      onCheckedChange={(checked) => onSelect(checked ? idsOf(open) : new Set())}
    />
  )
}

function WideTable(props: ReadinessTableProps) {
  const { rows, ...rest } = props
  return (
    <div className="min-h-0 flex-1 overflow-auto border-t *:overflow-visible">
      <Table className="table-fixed">
        <TableHeader sticky>
          <TableRow>
            <TableHead className="w-13 pl-5">
              <TickAll {...props} />
            </TableHead>
            <TableHead className="w-27">Order</TableHead>
            <TableHead>Customer</TableHead>
            <TableHead className="w-34">Provider</TableHead>
            <TableHead className="w-53">Delivery area</TableHead>
            <TableHead className="w-40">Fraud check</TableHead>
            <TableHead className="w-44">Action</TableHead>
          </TableRow>
        </TableHeader>
        <TableBody>
          {rows.map((row) => (
            <TableRow key={row.order_id} data-state={rest.selected.has(row.order_id) ? 'selected' : undefined}>
              <TableCell className="pl-5">
                <Tick row={row} {...rest} />
              </TableCell>
              <TableCell className="font-semibold text-heading">#{row.order_number}</TableCell>
              <TableCell>
                <Recipient row={row} />
              </TableCell>
              <TableCell>{row.courier_name ? <Provider row={row} /> : NONE}</TableCell>
              <TableCell>
                <div className="grid gap-1">
                  <Destination row={row} />
                  <PaymentNote text={rest.paymentNote(row.order_id)} />
                </div>
              </TableCell>
              <TableCell>
                <FraudCheck row={row} />
              </TableCell>
              <TableCell className="pr-5">{fixOf(row) ? <FixButton row={row} {...rest} /> : NONE}</TableCell>
            </TableRow>
          ))}
        </TableBody>
      </Table>
    </div>
  )
}

const TICK_ALL = 'tick-all-orders'

const Blocks = ({ rows, ...rest }: ReadinessTableProps) => (
  <ul className="min-h-0 flex-1 divide-y overflow-auto border-t border-t-border-strong text-table">
    {rows.length > 1 && (
      <li className="flex items-center gap-3.5 px-4">
        <TickAll rows={rows} {...rest} id={TICK_ALL} />
        <label htmlFor={TICK_ALL} className="flex-1 py-2.5">
          Select all
        </label>
      </li>
    )}
    {rows.map((row) => (
      <li
        key={row.order_id}
        data-state={rest.selected.has(row.order_id) ? 'selected' : undefined}
        className="flex gap-3.5 px-4 py-2.5 data-[state=selected]:bg-selected"
      >
        <Tick row={row} {...rest} />
        <div className="grid min-w-0 flex-1 gap-1">
          <div className="flex items-center justify-between gap-2">
            <p className="font-semibold text-heading">#{row.order_number}</p>
            <Provider row={row} />
          </div>
          <Recipient row={row} />
          <Destination row={row} />
          <PaymentNote text={rest.paymentNote(row.order_id)} />
          <div className="flex items-center justify-between gap-2">
            <FraudCheck row={row} />
            <FixButton row={row} {...rest} />
          </div>
        </div>
      </li>
    ))}
  </ul>
)
