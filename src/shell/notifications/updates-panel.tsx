import { CheckCheck, X } from 'lucide-react'
import { type ReactNode, useDeferredValue, useState } from 'react'
import { type Notification, useMarkNotificationRead, useNotifications } from '@/data/shell/notifications'
import { Button } from '@/ui/base/button'
import { Can } from '@/ui/base/can'
import { FilterChip } from '@/ui/base/filter-chip'
import { tabsListClass, tabsTriggerClass } from '@/ui/base/tabs'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { Sheet, SheetClose, SheetContent, SheetTitle } from '@/ui/overlay/sheet'
import { countText } from '../navigation/nav-entry'
import { ActivityFeed } from './activity-feed'
import { NotificationInbox } from './notification-inbox'
import { type Category, isIn, isUnread, NOTIFICATION_CATEGORIES } from './notification-kinds'
import { PushToggleBar } from './push-toggle-bar'

type Mode = 'inbox' | 'activity'

/** "Updates": the shop's notifications, and what its team has changed. Tab and filter stay as they were left. */
export default function UpdatesPanel(state: OverlayProps) {
  const [mode, setMode] = useState<Mode>('inbox')
  const [category, setCategory] = useState<Category | 'all'>('all')
  const unread = useNotifications().data?.data.filter(isUnread) ?? []
  const close = () => state.onOpenChange(false)
  return (
    <Sheet {...state}>
      <SheetContent hideClose className="max-w-lg gap-0 overflow-hidden p-0 max-md:h-[88dvh] max-md:pt-4">
        <SheetTitle className="sr-only">Updates</SheetTitle>
        <div className="grid shrink-0 grid-cols-1 gap-3 border-b p-4">
          <div className="flex items-center justify-between gap-3">
            <div role="tablist" aria-label="Update type" className={tabsListClass}>
              <ModeTab mode="inbox" current={mode} onChoose={setMode}>
                Notifications
                {unread.length > 0 && <span className="text-small tabular-nums">{countText(unread.length, 9)}</span>}
              </ModeTab>
              <Can ability="activity.logs.view">
                <ModeTab mode="activity" current={mode} onChoose={setMode}>
                  Activity
                </ModeTab>
              </Can>
            </div>
            <SheetClose>
              <button
                type="button"
                aria-label="Close updates"
                className="grid size-10 shrink-0 place-items-center rounded-full bg-brand text-brand-foreground md:size-7"
              >
                <X aria-hidden className="size-4" strokeWidth={2.25} />
              </button>
            </SheetClose>
          </div>
          {mode === 'inbox' && (
            <div className="flex items-center gap-1.5">
              <div className="flex min-w-0 flex-1 gap-1.5 overflow-x-auto [scrollbar-width:none]">
                {NOTIFICATION_CATEGORIES.map(({ key, label }) => (
                  <FilterChip
                    key={key}
                    pressed={key === category}
                    count={unread.filter(isIn(key)).length}
                    onPress={() => setCategory(key)}
                  >
                    {label}
                  </FilterChip>
                ))}
              </div>
              {unread.length > 0 && <MarkAllRead unread={unread} />}
            </div>
          )}
        </div>
        <AfterPanel>
          {mode === 'inbox' ? (
            <>
              <NotificationInbox key={category} category={category} onLeave={close} />
              <PushToggleBar />
            </>
          ) : (
            <ActivityFeed onLeave={close} />
          )}
        </AfterPanel>
      </SheetContent>
    </Sheet>
  )
}

/** The panel stands first; what fills it follows at once. */
const AfterPanel = ({ children }: { children: ReactNode }) => useDeferredValue(true, false) && children

interface ModeTabProps {
  mode: Mode
  current: Mode
  onChoose: (mode: Mode) => void
  children: ReactNode
}

const ModeTab = ({ mode, current, onChoose, children }: ModeTabProps) => (
  <button
    type="button"
    role="tab"
    aria-selected={mode === current}
    onClick={() => onChoose(mode)}
    className={tabsTriggerClass(mode === current)}
  >
    {children}
  </button>
)

function MarkAllRead({ unread }: { unread: Notification[] }) {
  const read = useMarkNotificationRead()
  const [busy, setBusy] = useState(false)
  const markAll = async () => {
    setBusy(true)
    await read.each(
      unread.map(({ id }) => id),
      { failed: () => 'Could not mark all as read' },
    )
    setBusy(false)
  }
  return (
    <Button
      variant="ghost"
      size="sm"
      aria-label="Mark all read"
      title="Mark all read"
      loading={busy}
      onClick={markAll}
      className="shrink-0 px-2"
    >
      {!busy && <CheckCheck aria-hidden className="sm:hidden" />}
      <span className="max-sm:hidden">Mark all read</span>
    </Button>
  )
}
