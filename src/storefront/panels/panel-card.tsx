import type { LucideIcon } from 'lucide-react'
import type { ReactNode } from 'react'
import { Card } from '@/ui/base/card'
import { type Tone, ToneIcon } from '@/ui/editor/setup-card'

interface PanelHeadProps {
  icon?: LucideIcon
  tone?: Tone
  title: string
  /** What it is, or how it stands. */
  text?: ReactNode
  /** What switches or opens it. */
  actions?: ReactNode
}

/** The first line of a card in the panel. */
export const PanelHead = ({ icon, tone = 'primary', title, text, actions }: PanelHeadProps) => (
  <div className="flex items-center gap-3">
    {icon && <ToneIcon icon={icon} tone={tone} />}
    <div className="min-w-0 flex-1">
      <h3 className="font-medium text-heading">{title}</h3>
      {text && <p className="text-table text-pretty text-muted-text">{text}</p>}
    </div>
    {actions}
  </div>
)

/** One thing of the storefront with all its settings. */
export const PanelCard = ({ children, ...head }: PanelHeadProps & { children?: ReactNode }) => (
  <Card className="grid grid-cols-1 gap-4 p-3">
    <PanelHead {...head} />
    {children}
  </Card>
)

interface PanelGroupProps {
  label: string
  hint?: string
  children: ReactNode
}

/** Settings of a card that belong together, under a rule. */
export const PanelGroup = ({ label, hint, children }: PanelGroupProps) => (
  <section aria-label={label} className="grid grid-cols-1 gap-2.5 border-t pt-4">
    <div>
      <h4 className="text-table font-medium text-heading">{label}</h4>
      {hint && <p className="text-small text-pretty text-muted-text">{hint}</p>}
    </div>
    {children}
  </section>
)
