import { Maximize, Minimize } from 'lucide-react'
import { type ReactNode, useSyncExternalStore } from 'react'
import type { PosSession, SessionReport } from '@/data/counter/registers'
import { Button } from '@/ui/base/button'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { Sheet, SheetContent, SheetHeader, SheetTitle } from '@/ui/overlay/sheet'
import { WarehouseSelect } from '@/ui/picker/warehouse-select'
import { RegisterBar } from './till/register-bar'

interface CounterOptionsProps extends OverlayProps {
  session: PosSession | null
  cartHasItems: boolean
  onReport: (report: SessionReport) => void
  warehouse: string
  onWarehouseChange: (id: string) => void
}

/** What a cashier sets once or twice a day. */
export default function CounterOptions({
  open,
  onOpenChange,
  session,
  warehouse,
  onWarehouseChange,
  ...till
}: CounterOptionsProps) {
  return (
    <Sheet open={open} onOpenChange={onOpenChange}>
      <SheetContent aria-describedby={undefined}>
        <SheetHeader>
          <SheetTitle>Register & options</SheetTitle>
        </SheetHeader>
        {session && (
          <Section title="Register">
            <RegisterBar session={session} {...till} />
          </Section>
        )}
        <Section title="Fulfillment warehouse">
          <WarehouseSelect value={warehouse} onChange={onWarehouseChange} />
        </Section>
        {document.fullscreenEnabled && <FullscreenButton />}
      </SheetContent>
    </Sheet>
  )
}

const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <section className="grid gap-2">
    <h3 className="text-table font-medium text-heading">{title}</h3>
    {children}
  </section>
)

function followFullscreen(changed: () => void) {
  document.addEventListener('fullscreenchange', changed)
  return () => document.removeEventListener('fullscreenchange', changed)
}

function FullscreenButton() {
  const isFull = useSyncExternalStore(followFullscreen, () => document.fullscreenElement !== null)
  const toggle = () => (isFull ? document.exitFullscreen() : document.documentElement.requestFullscreen())
  return (
    // A browser that refuses stays as it is.
    <Button variant="outline" onClick={() => void toggle().catch(() => {})}>
      {isFull ? <Minimize aria-hidden /> : <Maximize aria-hidden />}
      {isFull ? 'Exit fullscreen' : 'Enter fullscreen'}
    </Button>
  )
}
