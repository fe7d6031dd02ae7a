import type { LucideIcon } from 'lucide-react'
import type { ReactNode } from 'react'
import { Alert, AlertDescription, AlertTitle } from '@/ui/base/alert'

interface NoticeProps {
  icon: LucideIcon
  variant?: 'info' | 'success'
  title?: string
  children: ReactNode
  /** Its button, at the end of the line where there is room. */
  action?: ReactNode
}

/** Something to know or to do about the day's cash. */
export const Notice = ({ icon: Icon, variant = 'info', title, children, action }: NoticeProps) => (
  <Alert role="status" variant={variant} className={action ? 'sm:grid-cols-[auto_minmax(0,1fr)_auto]!' : undefined}>
    <Icon aria-hidden />
    <div>
      {title && <AlertTitle>{title}</AlertTitle>}
      <AlertDescription>{children}</AlertDescription>
    </div>
    {action && <div className="max-sm:col-start-2 max-sm:mt-2 sm:self-center">{action}</div>}
  </Alert>
)
