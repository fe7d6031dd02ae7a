import { CircleQuestionMark } from 'lucide-react'
import { useState } from 'react'
import { Button } from '@/ui/base/button'
import { OnDemand } from '@/ui/overlay/on-demand'

const loadDrawer = () => import('./help-drawer')

/** Opens the help that belongs to the page. */
export default function HelpHeaderButton() {
  const [isOpen, setHelpDrawerOpen] = useState(false)
  return (
    <>
      <Button variant="ghost" size="icon" aria-label="Help" onClick={() => setHelpDrawerOpen(true)}>
        <CircleQuestionMark aria-hidden />
      </Button>
      <OnDemand load={loadDrawer} open={isOpen} onOpenChange={setHelpDrawerOpen} />
    </>
  )
}
