import { Eye, Pencil, Plus, Trash2 } from 'lucide-react'
import type { ReactNode } from 'react'
import type { List, useChange } from '@/data/query'
import { useCan } from '@/lib/me'
import { Button } from '@/ui/base/button'
import { Can } from '@/ui/base/can'
import { DropdownMenuItem } from '@/ui/base/dropdown-menu'
import { EmptyState, type EmptyStateProps } from '@/ui/base/empty-state'
import { PageHeader } from '@/ui/base/page-header'
import { RowLink } from '@/ui/base/row-link'
import { Switch } from '@/ui/base/switch'
import { type Kpi, KpiStrip } from '@/ui/figures/kpi-strip'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { DetailSheet } from '@/ui/overlay/detail-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { ActiveBadge, actionsColumn } from './column-kinds'
import type { Column } from './columns'
import { DataTable } from './data-table'
import { MoreActions, RowAction, RowActions } from './row-actions'
import type { DataTableProps } from './table-props'

interface ListedRecord {
  id: number
  name: string
  is_active: boolean
}

type Change<Input> = ReturnType<typeof useChange<Input, unknown>>

interface RecordListProps<Row extends ListedRecord> {
  /** What one record is, in lower case: "category". */
  one: string
  title: string
  description: string
  /** What the rights to change them begin with: "catalog.groups". */
  right: 'catalog.groups' | 'purchasing.suppliers'
  read: NonNullable<DataTableProps<Row>['read']> & { data: List<Row> | undefined }
  kpis: Kpi<string>[]
  counts: Record<string, number> | undefined
  /** How a name looks in the list; it opens the details. */
  name?: (row: Row) => ReactNode
  /** Stands around that name. */
  nameCell?: (row: Row, name: ReactNode) => ReactNode
  nameHeader?: string
  /** The columns between the name and the status. */
  columns: Column<Row>[]
  /** The `DetailRow`s of a record. */
  details: (row: Row) => ReactNode
  /** More ways on, before the button for a new record. */
  actions?: ReactNode
  /** What will stand in the list, while there is no record at all. */
  empty?: Pick<EmptyStateProps, 'icon' | 'description'>
  /** What else the table takes, such as the paging of the server. */
  table?: Partial<DataTableProps<Row>>
  /** The form; without a record for a new one. */
  form: (panel: OverlayProps, row?: Row) => ReactNode
  toggle: Change<Row>
  /** What switching a record off, or on again, leads to. */
  effects: { off: string; on: string }
  remove: Change<number>
}

type Panel = 'view' | 'edit' | 'status' | 'delete'

/** A page that keeps one kind of small records, each of which can be seen, changed, switched off and deleted. */
export function RecordList<Row extends ListedRecord>({
  one,
  title,
  description,
  right,
  read,
  kpis,
  counts,
  name = (row) => row.name,
  nameCell = (_, link) => link,
  nameHeader = one[0].toUpperCase() + one.slice(1),
  columns,
  details,
  actions,
  empty,
  table,
  form,
  toggle,
  effects,
  remove,
}: RecordListProps<Row>) {
  const can = useCan()
  const { row: record, show, close, panel } = useOpenRecord<Row, Panel>()
  const many = title.toLowerCase()
  const change = record?.is_active ? 'Deactivate' : 'Activate'
  const allColumns: Column<Row>[] = [
    {
      accessorKey: 'name',
      header: nameHeader,
      cell: (row) => nameCell(row, <RowLink onClick={() => show('view', row)}>{name(row)}</RowLink>),
    },
    ...columns,
    {
      id: 'is_active',
      header: 'Status',
      cell: (row) => (
        <div className="flex items-center gap-2">
          <Switch
            aria-label="Toggle active"
            checked={row.is_active}
            disabled={toggle.isResting || !can(`${right}.update`)}
            onCheckedChange={() => show('status', row)}
          />
          <ActiveBadge active={row.is_active} />
        </div>
      ),
    },
    actionsColumn((row) => (
      <RowActions>
        <RowAction icon={Eye} label="View details" name={row.name} onPress={() => show('view', row)} />
        <Can ability={`${right}.update`}>
          <RowAction icon={Pencil} label="Edit" name={row.name} onPress={() => show('edit', row)} />
        </Can>
        <Can ability={`${right}.delete`}>
          <MoreActions name={row.name}>
            <DropdownMenuItem variant="destructive" onClick={() => show('delete', row)}>
              <Trash2 aria-hidden />
              Delete
            </DropdownMenuItem>
          </MoreActions>
        </Can>
      </RowActions>
    )),
  ]
  const newOne = (
    <Can ability={`${right}.create`}>
      <Button onClick={() => show('edit')}>
        <Plus aria-hidden />
        New {one}
      </Button>
    </Can>
  )
  return (
    <>
      <PageHeader
        title={title}
        description={description}
        actions={
          <>
            {actions}
            {newOne}
          </>
        }
      />
      <KpiStrip kpis={kpis} values={counts} />
      <DataTable
        columns={allColumns}
        data={read.data?.data}
        read={read}
        what={title}
        searchPlaceholder={`Search ${many}…`}
        exportName={many}
        onBulkDelete={
          can(`${right}.delete`)
            ? (ids, attempt) =>
                remove.each(ids as number[], {
                  attempt,
                  done: (count) => `${count} ${one}${one.endsWith('y') ? '(ies)' : '(s)'} deleted`,
                  failed: 'Bulk delete failed',
                })
            : undefined
        }
        emptyState={empty && <EmptyState {...empty} title={`No ${many} yet`} action={newOne} />}
        {...table}
      />
      {form(panel('edit'), record)}
      <DetailSheet {...panel('view')} title={record?.name}>
        {record && details(record)}
      </DetailSheet>
      <ConfirmDialog
        {...panel('status')}
        title={`${change} "${record?.name}"?`}
        description={record?.is_active ? effects.off : effects.on}
        confirmLabel={change}
        variant="default"
        loading={toggle.isPending}
        onConfirm={() => record && toggle.mutate(record, { onSettled: close })}
      />
      <ConfirmDialog
        {...panel('delete')}
        title={`Delete ${one}?`}
        description={`"${record?.name}" will be permanently removed.`}
        confirmLabel="Delete"
        loading={remove.isPending}
        onConfirm={() => record && remove.mutate(record.id, { onSuccess: close })}
      />
    </>
  )
}
