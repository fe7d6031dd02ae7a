import { FileText, Plus } from 'lucide-react'
import { type StorefrontPage, useDeletePage, usePages, usePublishPage } from '@/data/storefront/pages'
import { storeBaseUrl } from '@/data/storefront/storefront-address'
import { useMe } from '@/lib/me'
import { Button } from '@/ui/base/button'
import { Can } from '@/ui/base/can'
import { EmptyState } from '@/ui/base/empty-state'
import { PageHeader } from '@/ui/base/page-header'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { OnDemand } from '@/ui/overlay/on-demand'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { DataTable } from '@/ui/table/data-table'
import { useTablePagination } from '@/ui/table/pagination'
import { pageColumns } from './page-columns'

const loadForm = () => import('./page-form-sheet')

export default function CustomPagesPage() {
  const { apiPage, manual } = useTablePagination()
  const list = usePages(apiPage)
  const storefront = storeBaseUrl(useMe().data?.store)
  const { row: page, show, close, panel } = useOpenRecord<StorefrontPage, 'edit' | 'publish' | 'delete'>()
  const publish = usePublishPage()
  const remove = useDeletePage()

  const newPage = (
    <Can ability="storefront.create">
      <Button onClick={() => show('edit')}>
        <Plus aria-hidden />
        New page
      </Button>
    </Can>
  )
  return (
    <>
      <PageHeader
        title="Custom Pages"
        description="Content pages like About Us, Terms, or a refund policy."
        breadcrumbs={[
          { label: 'Home', href: '/dashboard' },
          { label: 'Storefront', href: '/dashboard/storefront/customize' },
          { label: 'Custom Pages' },
        ]}
        actions={newPage}
      />
      <DataTable
        data={list.data?.data}
        read={list}
        what="Custom pages"
        selectable={false}
        searchPlaceholder="Search pages…"
        exportName="storefront-pages"
        manualPagination={{
          ...manual(list.data?.meta),
          pageSize: list.data?.meta.per_page ?? 20,
          pageSizeOptions: false,
        }}
        columns={pageColumns(storefront, show)}
        emptyState={
          <EmptyState
            icon={FileText}
            title="No custom pages yet"
            description="Write an About Us page or a refund policy, then link to it in a menu."
            action={newPage}
          />
        }
      />
      <OnDemand load={loadForm} {...panel('edit')} page={page} />
      <ConfirmDialog
        {...panel('publish')}
        {...(page?.is_published ? UNPUBLISH : PUBLISH)}
        title={`${page?.is_published ? 'Unpublish' : 'Publish'} "${page?.title}"?`}
        loading={publish.isPending}
        onConfirm={() => page && publish.mutate(page, { onSettled: close })}
      />
      <ConfirmDialog
        {...panel('delete')}
        title="Delete page?"
        description={`"${page?.title}" will be permanently removed. Any menu link pointing at /page/${page?.slug} will stop working.`}
        confirmLabel="Delete"
        loading={remove.isPending}
        onConfirm={() => page && remove.mutate(page.id, { onSuccess: close })}
      />
    </>
  )
}

const PUBLISH = {
  description: 'The page goes live for customers immediately at its address.',
  confirmLabel: 'Publish',
  variant: 'default',
} as const

const UNPUBLISH = {
  description:
    'The page starts returning "not found" to visitors immediately. Any link or menu item pointing at it stops working until you publish it again.',
  confirmLabel: 'Unpublish',
}
