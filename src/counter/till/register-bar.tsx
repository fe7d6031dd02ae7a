import { LogOut, Wallet } from 'lucide-react'
import type { PosSession, SessionReport } from '@/data/counter/registers'
import { Button } from '@/ui/base/button'
import { Money } from '@/ui/figures/money'
import { OnDemand } from '@/ui/overlay/on-demand'
import { useOpenRecord } from '@/ui/overlay/open-record'

interface RegisterBarProps {
  session: PosSession
  cartHasItems: boolean
  /** The till is closed. Whoever shows the report outlives this bar, which goes with the session. */
  onReport: (report: SessionReport) => void
}

const loadDrawer = () => import('./cash-drawer-sheet')
const loadClosing = () => import('./close-register-sheet')

/** The open till: its drawer, and the way to close it. */
export function RegisterBar({ session, cartHasItems, onReport }: RegisterBarProps) {
  const { show, panel } = useOpenRecord<never, 'drawer' | 'closing'>()
  return (
    <div className="flex items-center gap-2">
      <span className="min-w-0 flex-1 truncate font-medium text-heading max-sm:hidden">
        {session.register?.name ?? 'Register'}
      </span>
      <Button variant="outline" title="Cash drawer" onClick={() => show('drawer')} className="max-sm:flex-1">
        <Wallet aria-hidden />
        <Money value={session.cash_on_hand} />
      </Button>
      <Button variant="outline" aria-label="Close register" onClick={() => show('closing')}>
        <LogOut aria-hidden />
        <span className="max-sm:hidden">Close</span>
      </Button>
      <OnDemand load={loadDrawer} {...panel('drawer')} session={session} />
      <OnDemand
        load={loadClosing}
        {...panel('closing')}
        session={session}
        cartHasItems={cartHasItems}
        onClosed={onReport}
      />
    </div>
  )
}
