import { usePageTitle } from '@/shell/page-title'
import { useShopFormat } from '@/shell/shop-format'
import { useSignedIn } from '@/shell/signed-in'
import { CounterFailed } from './counter-failed'
import { CounterLoading } from './counter-loading'
import { CounterScreen } from './counter-screen'
import { useOpening } from './sale/opening'
import { useKeys } from './scan/use-keys'

export default function PosPage() {
  usePageTitle('POS')
  return useSignedIn() ? <Counter /> : <CounterLoading />
}

/** Nobody sells before this opening has read the till and the shop's rules: a guess would cost money. */
function Counter() {
  useShopFormat()
  const { read, isBehind } = useOpening()
  // Goods are scanned before it has opened.
  const keys = useKeys()
  const failed = isBehind && read.isError ? read : undefined
  if (read.data) return <CounterScreen opening={read.data} failed={failed} keys={keys} />
  return read.isLoadingError ? <CounterFailed read={read} /> : <CounterLoading />
}
