import { usePageTitle } from '@/shell/page-title'
import { useShopFormat } from '@/shell/shop-format'
import { useSignedIn } from '@/shell/signed-in'
import { LoadFailed } from '@/ui/base/load-failed'
import { CounterLoading } from './counter-loading'
import { CounterScreen } from './counter-screen'
import { useOpening } from './sale/opening'

export default function PosPage() {
  usePageTitle('POS')
  return useSignedIn() ? <Counter /> : <CounterLoading />
}

/** Nobody sells before this opening has read the till and the shop's rules: a guess would cost money. */
function Counter() {
  useShopFormat()
  const read = useOpening()
  if (read.data) return <CounterScreen opening={read.data} />
  if (!read.isLoadingError) return <CounterLoading />
  return (
    <main className="grid min-h-dvh place-items-center bg-card p-4">
      <LoadFailed what="The counter" read={read} />
    </main>
  )
}
