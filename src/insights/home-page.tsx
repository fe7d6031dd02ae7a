import { useMe } from '@/lib/me'
import { PageHeader } from '@/ui/base/page-header'

export default function HomePage() {
  return <PageHeader title={useMe().data?.store.name ?? 'Dashboard'} />
}
