import { ExternalLink, Pencil, Trash2 } from 'lucide-react'
import type { StorefrontPage } from '@/data/storefront/pages'
import { browser } from '@/lib/browser'
import { Badge } from '@/ui/base/badge'
import { Can } from '@/ui/base/can'
import { DropdownMenuItem } from '@/ui/base/dropdown-menu'
import { Switch } from '@/ui/base/switch'
import { CopyLinkButton } from '@/ui/share/copy-link-button'
import { actionsColumn } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'
import { MoreActions, RowAction, RowActions } from '@/ui/table/row-actions'

const pathOf = (page: StorefrontPage) => `/page/${page.slug}`
const statusOf = (page: StorefrontPage) => (page.is_published ? 'Published' : 'Draft')

/** `storefront` is the shop's public address, without which no page can be opened. */
export const pageColumns = (
  storefront: string | null,
  show: (panel: 'edit' | 'publish' | 'delete', page: StorefrontPage) => void,
): Column<StorefrontPage>[] => [
  {
    id: 'page',
    accessorFn: (page) => `${page.title} ${pathOf(page)}`,
    header: 'Page',
    cell: (page) => (
      <div className="max-w-md min-w-0 wrap-anywhere">
        <p className="font-medium text-heading">{page.title}</p>
        <p className="font-mono text-small font-normal text-muted-text">{pathOf(page)}</p>
      </div>
    ),
  },
  {
    id: 'status',
    accessorFn: statusOf,
    header: 'Status',
    cell: (page) => (
      <div className="flex items-center gap-2.5 max-md:flex-row-reverse">
        <Can ability="storefront.update">
          <Switch aria-label="Toggle published" checked={page.is_published} onClick={() => show('publish', page)} />
        </Can>
        <Badge variant={page.is_published ? 'success' : 'outline'}>{statusOf(page)}</Badge>
      </div>
    ),
  },
  actionsColumn((page) => (
    <RowActions>
      <CopyLinkButton
        size="icon-sm"
        variant="outline"
        label="Copy link"
        disabled={!storefront}
        value={`${storefront}${pathOf(page)}`}
        toastMessage={page.is_published ? 'Link copied' : 'Link copied — page is still a draft'}
        failedMessage="Could not copy — copy it from the address bar instead"
      />
      {page.is_published && storefront ? (
        <RowAction
          icon={ExternalLink}
          label="View on storefront"
          name={page.title}
          onPress={() => browser.open(`${storefront}${pathOf(page)}`)}
        />
      ) : (
        <span className="w-control-small max-md:hidden" />
      )}
      <Can ability="storefront.update">
        <RowAction icon={Pencil} label="Edit page" name={page.title} onPress={() => show('edit', page)} />
      </Can>
      <Can ability="storefront.delete">
        <MoreActions name={page.title}>
          <DropdownMenuItem variant="destructive" onClick={() => show('delete', page)}>
            <Trash2 aria-hidden />
            Delete
          </DropdownMenuItem>
        </MoreActions>
      </Can>
    </RowActions>
  )),
]
