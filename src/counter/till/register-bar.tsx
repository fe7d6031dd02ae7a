import { LogOut, Wallet } from 'lucide-react'
import { useState } from 'react'
import type { PosSession, SessionReport } from '@/data/counter/registers'
import { Button } from '@/ui/base/button'
import { Money } from '@/ui/figures/money'
import { OnDemand } from '@/ui/overlay/on-demand'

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
  const [open, setOpen] = useState<'drawer' | 'closing'>()
  const panel = (name: typeof open) => ({
    open: open === name,
    onOpenChange: (next: boolean) => setOpen(next ? name : undefined),
    session,
  })
  return (
    <div className="flex items-center gap-2">
      <span className="min-w-0 flex-1 truncate font-medium text-heading max-sm:hidden">
        {session.register?.name ?? 'Register'}
      </span>
      <Button variant="outline" title="Cash drawer" onClick={() => setOpen('drawer')} className="max-sm:flex-1">
        <Wallet aria-hidden />
        <Money value={session.cash_on_hand} />
      </Button>
      <Button variant="outline" aria-label="Close register" onClick={() => setOpen('closing')}>
        <LogOut aria-hidden />
        <span className="max-sm:hidden">Close</span>
      </Button>
      <OnDemand load={loadDrawer} {...panel('drawer')} />
      <OnDemand load={loadClosing} {...panel('closing')} cartHasItems={cartHasItems} onClosed={onReport} />
    </div>
  )
}
