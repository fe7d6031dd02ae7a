import { Package, ScanBarcode, ShoppingBag } from 'lucide-react'
import { useMe } from '@/lib/me'
import { Link } from '@/lib/navigation'
import { Button } from '@/ui/base/button'
import { EmptyState } from '@/ui/base/empty-state'
import { PageHeader } from '@/ui/base/page-header'

export default function HomePage() {
  return (
    <>
      <PageHeader title={useMe().data?.store.name ?? 'Dashboard'} />
      <EmptyState
        icon={ShoppingBag}
        title="Your shop's day will stand here"
        description="Sales, orders and stock at a glance are still being built. Everything else is in the menu."
        action={
          <div className="flex flex-wrap justify-center gap-2">
            <Button asChild>
              <Link href="/dashboard/orders">
                <ShoppingBag aria-hidden />
                Orders
              </Link>
            </Button>
            <Button asChild variant="outline">
              <Link href="/dashboard/products">
                <Package aria-hidden />
                Products
              </Link>
            </Button>
            <Button asChild variant="outline">
              <Link href="/dashboard/pos">
                <ScanBarcode aria-hidden />
                POS
              </Link>
            </Button>
          </div>
        }
        className="border-none"
      />
    </>
  )
}
