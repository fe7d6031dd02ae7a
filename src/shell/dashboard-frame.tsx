import { type ReactNode, type RefObject, useRef, useState } from 'react'
import { usePath } from '@/lib/navigation'
import { DispatchDesk } from '@/orders/dispatch/dispatch-desk'
import { QuestionForAll } from '@/ui/form/unsaved-work'
import { AfterPage } from './after-page'
import { FramePart } from './frame-part'
import { DashboardHeader } from './header/dashboard-header'
import { currentPage } from './navigation/active-page'
import { PushPrompt } from './notifications/push-prompt'
import { usePageFocus } from './page-focus'
import { usePageScroll } from './page-scroll'
import { usePageTitle } from './page-title'
import { MobileBottomNav } from './phone/mobile-bottom-nav'
import { PullToRefresh } from './phone/pull-to-refresh'
import { useShopFormat } from './shop-format'
import { DashboardSidebar } from './sidebar/dashboard-sidebar'
import { TourBanner } from './tour/tour-banner'

const loadAssistant = () => import('@/assistant/assistant-panel')

/** Leads who goes by key past the menu, into the page. */
const SkipLink = ({ to }: { to: RefObject<HTMLElement | null> }) => (
  // biome-ignore lint/a11y/useValidAnchor: it leads to a place on this page, without a change of its address
  <a
    href="#page"
    onClick={(event) => {
      event.preventDefault()
      if (!to.current) return
      to.current.tabIndex = -1
      to.current.focus()
    }}
    className="not-focus:sr-only fixed top-2 left-2 z-50 rounded-control bg-primary px-3.5 py-2 font-medium text-primary-foreground"
  >
    Skip to content
  </a>
)

/** What stays around every page of the dashboard. */
export function DashboardFrame({ children }: { children: ReactNode }) {
  const path = usePath()
  const [collapsed, setCollapsed] = useState(false)
  const pane = useRef<HTMLElement>(null)
  usePageTitle(currentPage(path)?.label)
  usePageScroll(pane)
  usePageFocus(pane)
  useShopFormat()
  return (
    <div className="flex h-dvh overflow-hidden">
      <SkipLink to={pane} />
      <FramePart name="The menu" reads={['nav-counts', 'me', 'reports']}>
        <DashboardSidebar collapsed={collapsed} path={path} />
      </FramePart>
      <div className="flex min-w-0 flex-1 flex-col">
        <TourBanner />
        <DashboardHeader collapsed={collapsed} onToggle={() => setCollapsed(!collapsed)} />
        <PullToRefresh paneRef={pane}>{children}</PullToRefresh>
      </div>
      <FramePart name="The menu" reads={['nav-counts', 'me', 'notifications']}>
        <MobileBottomNav path={path} />
      </FramePart>
      <PushPrompt />
      <DispatchDesk />
      <QuestionForAll />
      <div className="fixed right-4 bottom-21 z-30 md:right-6 md:bottom-6">
        <FramePart name="The assistant" reads={['assistant']}>
          <AfterPage load={loadAssistant} />
        </FramePart>
      </div>
    </div>
  )
}
