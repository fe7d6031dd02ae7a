import { ExternalLink, Globe } from 'lucide-react'
import { type StorefrontConfig, useStorefrontConfig } from '@/data/storefront/storefront-config'
import { Button } from '@/ui/base/button'
import { Card, CardContent, CardHeader, CardTitle } from '@/ui/base/card'
import { LoadFailed } from '@/ui/base/load-failed'
import { PageHeader } from '@/ui/base/page-header'
import { Skeleton } from '@/ui/base/skeleton'
import { CopyLinkButton } from '@/ui/share/copy-link-button'
import { AddressForm } from './address-form'

const HEAD = { title: 'Configuration', description: 'Where your storefront lives on the web.' }
const CRUMBS = [
  { label: 'Home', href: '/dashboard' },
  { label: 'Storefront', href: '/dashboard/storefront/customize' },
  { label: 'Configuration' },
]

export default function StorefrontAddressPage() {
  const read = useStorefrontConfig()
  const config = read.data?.data
  if (!config) {
    return (
      <>
        <PageHeader {...HEAD} />
        {read.isLoadingError ? (
          <LoadFailed what="The address" read={read} />
        ) : (
          <Skeleton className="h-96 max-w-3xl rounded-card" />
        )}
      </>
    )
  }
  return (
    <>
      <PageHeader {...HEAD} breadcrumbs={CRUMBS} />
      <div className="grid max-w-3xl gap-4">
        <CurrentAddress address={config.public_url} />
        <AddressForm config={config} />
      </div>
    </>
  )
}

const CurrentAddress = ({ address }: { address: StorefrontConfig['public_url'] }) => (
  <Card>
    <CardHeader>
      <CardTitle>Current address</CardTitle>
    </CardHeader>
    <CardContent className="flex flex-wrap items-center gap-2">
      <p className="flex min-w-0 flex-1 basis-60 items-center gap-2 text-heading">
        <Globe aria-hidden className="size-4 shrink-0 text-muted-text" />
        <span className="truncate font-mono text-table" title={address}>
          {address}
        </span>
      </p>
      <CopyLinkButton value={address} label="Copy address" variant="outline" toastMessage="Address copied" />
      <Button asChild variant="outline" size="sm">
        <a href={address} target="_blank" rel="noopener noreferrer">
          <ExternalLink aria-hidden />
          Open storefront
        </a>
      </Button>
    </CardContent>
  </Card>
)
