import { Pencil, Plus, Trash2 } from 'lucide-react'
import { type AccountingCategory, useCategories, useDeleteCategory } from '@/data/books/accounting-categories'
import { Button } from '@/ui/base/button'
import { DropdownMenuItem } from '@/ui/base/dropdown-menu'
import { PageHeader } from '@/ui/base/page-header'
import { categoryLabel } from '@/ui/format'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { OnDemand } from '@/ui/overlay/on-demand'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { actionsColumn } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'
import { DataTable } from '@/ui/table/data-table'
import { MoreActions, RowAction, RowActions } from '@/ui/table/row-actions'
import { kindLabel } from '../kinds'

const loadForm = () => import('./category-form')

type Panel = 'new' | 'edit' | 'delete'

const columnsOf = (show: (panel: Panel, row: AccountingCategory) => void): Column<AccountingCategory>[] => [
  { id: 'name', header: 'Name', accessorFn: ({ name }) => categoryLabel(name), className: 'font-medium text-heading' },
  { id: 'kind', header: 'Kind', accessorFn: ({ kind }) => kindLabel(kind) },
  actionsColumn((category) => (
    <RowActions>
      <RowAction icon={Pencil} label="Edit" name={category.name} onPress={() => show('edit', category)} />
      <MoreActions name={category.name}>
        <DropdownMenuItem variant="destructive" onClick={() => show('delete', category)}>
          <Trash2 aria-hidden />
          Delete
        </DropdownMenuItem>
      </MoreActions>
    </RowActions>
  )),
]

export default function CategoriesPage() {
  const list = useCategories()
  const remove = useDeleteCategory()
  const { row: category, show, close, panel } = useOpenRecord<AccountingCategory, Panel>()
  return (
    <>
      <PageHeader title="Categories" description="Manage income and expense categories" />
      <DataTable
        columns={columnsOf(show)}
        data={list.data?.data}
        read={list}
        what="Categories"
        searchPlaceholder="Search categories…"
        toolbar={
          <Button size="sm" onClick={() => show('new')}>
            <Plus aria-hidden />
            Create Category
          </Button>
        }
      />
      <OnDemand load={loadForm} {...panel('new')} kind="expense" />
      <OnDemand load={loadForm} {...panel('edit')} category={category} />
      <ConfirmDialog
        {...panel('delete')}
        title="Delete category?"
        description="This action cannot be undone. Records already using this category keep it, but it won't be offered for new ones."
        confirmLabel="Delete"
        loading={remove.isPending}
        onConfirm={() => category && remove.mutate(category.id, { onSettled: close })}
      />
    </>
  )
}
