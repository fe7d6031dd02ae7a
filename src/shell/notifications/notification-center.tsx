import { Bell } from 'lucide-react'
import { useState } from 'react'
import { useNotifications } from '@/data/shell/notifications'
import { Button } from '@/ui/base/button'
import { OnDemand } from '@/ui/overlay/on-demand'
import { useAfterPage } from '../after-page'
import { countText } from '../navigation/nav-entry'
import { useLiveEvents } from './live-events'

const loadPanel = () => import('./updates-panel')

/** The bell, the panel behind it, and the alerts that come while a page is open. */
export function NotificationCenter() {
  useLiveEvents()
  useAfterPage(loadPanel)
  const [open, setOpen] = useState(false)
  const unread = useNotifications().data?.data.filter((one) => !one.read_at).length ?? 0
  return (
    <>
      <Button variant="ghost" size="icon" title="Notifications" onClick={() => setOpen(true)} className="relative">
        <span className="sr-only">Notifications</span>
        <Bell aria-hidden />
        {unread > 0 && (
          <span className="absolute top-0.5 right-0 min-w-4 rounded-full border-[1.5px] border-background bg-brand px-0.75 text-[0.625rem] leading-[0.8125rem] font-semibold text-brand-foreground tabular-nums">
            {countText(unread, 9)}
          </span>
        )}
      </Button>
      <OnDemand load={loadPanel} open={open} onOpenChange={setOpen} />
    </>
  )
}
