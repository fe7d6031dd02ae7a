import { Plug } from 'lucide-react'
import { Badge } from '@/ui/base/badge'
import { EmptyState } from '@/ui/base/empty-state'
import { PageHeader } from '@/ui/base/page-header'

export default function IntegrationsPage() {
  return (
    <>
      <PageHeader
        title="Channel integrations"
        description="Connect Shopify and WooCommerce stores, then sync products, orders and inventory."
      />
      <EmptyState
        icon={Plug}
        title="Coming soon"
        description="Channel integrations aren't available yet. We're working on it — check back soon."
        action={<Badge variant="secondary">Coming soon</Badge>}
      />
    </>
  )
}
