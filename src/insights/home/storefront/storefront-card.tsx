import { ChevronDown, ExternalLink, Printer, Settings, Store } from 'lucide-react'
import { useState } from 'react'
import { Link } from '@/lib/navigation'
import { Button } from '@/ui/base/button'
import { Can } from '@/ui/base/can'
import { Card, CardHeader, CardTitle } from '@/ui/base/card'
import { Skeleton } from '@/ui/base/skeleton'
import { cn } from '@/ui/cn'
import { OnDemand } from '@/ui/overlay/on-demand'
import { CopyLinkButton } from '@/ui/share/copy-link-button'
import type { HomeRead } from '../home-read'
import { PoweredBy } from './powered-by'
import { useStorefront } from './storefront'
import { StorefrontCode } from './storefront-code'

const loadDialog = () => import('./print-qr-dialog')

/** The way to the shop's public pages, for the merchant and, printed, for his customers. */
export function StorefrontCard({ read }: { read: HomeRead }) {
  const shop = useStorefront(read.data)
  const [open, setOpen] = useState(true)
  const [isPrinting, setIsPrinting] = useState(false)
  const fold = open ? 'Collapse' : 'Expand'
  return (
    <Card className={cn('flex flex-col', !open && 'w-full self-start')}>
      <CardHeader>
        <CardTitle className="flex min-w-0 items-center gap-2">
          <Store aria-hidden className="size-4 shrink-0 text-muted-text" />
          <span className="truncate">{shop.name}</span>
        </CardTitle>
        <Button
          variant="ghost"
          size="icon-sm"
          aria-label={fold}
          aria-expanded={open}
          onClick={() => setOpen(!open)}
          className="-mr-2 rounded-full"
        >
          <ChevronDown aria-hidden className={cn('transition-transform duration-300', open && 'rotate-180')} />
        </Button>
      </CardHeader>
      <div
        inert={!open}
        className={cn(
          'grid flex-1 transition-[grid-template-rows] duration-300',
          open ? 'grid-rows-[1fr]' : 'grid-rows-[0fr]',
        )}
      >
        <div className="flex min-h-0 flex-col overflow-hidden">
          <div className="grid flex-1 content-start gap-4 px-4 pb-4">
            {read.isPending ? (
              <div className="flex items-center gap-4">
                <Skeleton className="size-30" />
                <div className="grid flex-1 gap-2">
                  <Skeleton className="h-4 w-24" />
                  <Skeleton className="h-4" />
                </div>
              </div>
            ) : (
              <div className="flex items-center gap-4 empty:hidden">
                <StorefrontCode {...shop} />
                {shop.address && <Address address={shop.address} />}
              </div>
            )}
            <div className="grid auto-cols-fr grid-flow-col gap-2.5">
              <Button variant="outline" size="sm" onClick={() => setIsPrinting(true)}>
                <Printer aria-hidden />
                Print QR
              </Button>
              <Can ability="settings.store.update">
                <Button asChild variant="outline" size="sm">
                  <Link href="/dashboard/settings">
                    <Settings aria-hidden />
                    Manage
                  </Link>
                </Button>
              </Can>
            </div>
          </div>
          <footer className="flex items-center justify-between gap-3 border-t px-4 py-3 text-small">
            <div className="text-balance">
              <p className="font-semibold text-heading">Scan to visit your store</p>
              <p className="text-muted-text">Share your store with customers instantly</p>
            </div>
            <PoweredBy />
          </footer>
        </div>
      </div>
      <OnDemand load={loadDialog} open={isPrinting} onOpenChange={setIsPrinting} {...shop} />
    </Card>
  )
}

const Address = ({ address }: { address: string }) => (
  <div className="min-w-0">
    <p className="text-table text-muted-text">Storefront URL</p>
    <p className="font-mono text-label wrap-anywhere text-heading">{address}</p>
    <div className="mt-2 flex gap-2">
      <CopyLinkButton value={address} label="Copy link" size="icon-sm" variant="outline" />
      <Button asChild variant="outline" size="icon-sm">
        <a
          href={address}
          target="_blank"
          rel="noopener noreferrer"
          title="Open storefront"
          aria-label="Open storefront"
        >
          <ExternalLink aria-hidden />
        </a>
      </Button>
    </div>
  </div>
)
