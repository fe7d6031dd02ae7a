import { Sparkles } from 'lucide-react'
import { Button } from '@/ui/base/button'
import { setAssistantOpen } from './stores'

/** Always there, also where the launcher is switched off. */
const AssistantHeaderButton = () => (
  <Button
    variant="ghost"
    size="icon"
    aria-label="AI assistant"
    onClick={() => setAssistantOpen(true)}
    className="text-brand enabled:hover:text-brand-strong"
  >
    <Sparkles aria-hidden />
  </Button>
)

export default AssistantHeaderButton
