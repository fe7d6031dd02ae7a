import { useEffect } from 'react'
import { useSettings } from '@/data/settings/settings'
import { useIsMobile } from '@/ui/media-query'
import { liesInOverlay } from '@/ui/overlay/form-sheet'
import { drawerFrame, type Frame, Panel } from '@/ui/overlay/panel'
import { Sheet } from '@/ui/overlay/sheet'
import { PendingActionDialog } from './action-dialog'
import { ChatWindow } from './chat-window'
import { AssistantLauncher } from './launcher'
import { AssistantPanelResizeHandle } from './panel-width'
import { setAssistantDraft, setAssistantOpen, useAssistantDraft, useAssistantOpen } from './stores'
import { type Assistant, useAssistant } from './use-assistant'

/** The assistant on every page of the dashboard: its launcher, its chat, and what it asks before it changes anything. */
export default function AssistantPanel() {
  const assistant = useAssistant()
  const { chat, isPending } = assistant
  const isOpen = useAssistantOpen()
  const settings = useSettings()
  const hasLauncher = !settings.isPending && settings.data?.data.assistant_show_launcher !== false

  const draft = useAssistantDraft()
  useEffect(() => {
    if (!draft) return
    chat.suggest(draft)
    setAssistantDraft('')
  }, [draft, chat])

  return (
    <>
      {hasLauncher && <AssistantLauncher isOpen={isOpen} isBusy={isPending} onOpen={() => setAssistantOpen(true)} />}
      <Sheet open={isOpen} onOpenChange={setAssistantOpen}>
        <ChatPanel assistant={assistant} />
      </Sheet>
      <PendingActionDialog assistant={assistant} />
    </>
  )
}

/** Words are read to the end before the panel closes over a click on a message about them. */
const stayForOverlays = (event: CustomEvent<{ originalEvent: Event }>) => {
  if (liesInOverlay(event.detail.originalEvent.target)) event.preventDefault()
}

const besidePage: Frame = {
  overlay: 'bg-overlay backdrop-blur-[2px]',
  panel:
    'inset-y-0 right-0 w-112 max-w-[calc(100vw-7.5rem)] data-[state=closed]:animate-sheet-out data-[state=open]:animate-sheet-in',
  column: 'overflow-hidden',
  extra: <AssistantPanelResizeHandle />,
  onOpenAutoFocus: (event) => {
    event.preventDefault()
    ;(event.currentTarget as HTMLElement | null)?.querySelector('textarea')?.focus()
  },
}

const ChatPanel = ({ assistant }: { assistant: Assistant }) => (
  <Panel
    className="gap-0 overflow-hidden p-0"
    onInteractOutside={stayForOverlays}
    frame={useIsMobile() ? drawerFrame({ height: 'h-[92dvh]' }) : besidePage}
  >
    <ChatWindow assistant={assistant} />
  </Panel>
)
