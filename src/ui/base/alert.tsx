import { CircleCheck, Info, type LucideIcon, TriangleAlert } from 'lucide-react'
import type { ComponentPropsWithRef, ReactNode } from 'react'
import { cn } from '@/ui/cn'

const KINDS = {
  default: { icon: undefined, colours: 'bg-card' },
  destructive: {
    icon: TriangleAlert,
    colours: 'border-destructive-strong/22 bg-destructive-soft text-destructive-strong',
  },
  success: { icon: CircleCheck, colours: 'border-success-strong/22 bg-success-soft text-success-strong' },
  warning: { icon: TriangleAlert, colours: 'border-warning-strong/22 bg-warning-soft text-warning-strong' },
  info: { icon: Info, colours: 'border-info-strong/22 bg-info-soft text-info-strong' },
}

interface AlertProps extends Omit<ComponentPropsWithRef<'div'>, 'title'> {
  variant?: keyof typeof KINDS
  /** In place of the usual one. */
  icon?: LucideIcon
  title?: ReactNode
  /** Its button, at the end of the line where there is room. */
  action?: ReactNode
}

export function Alert({ variant = 'default', icon, title, action, className, children, ...props }: AlertProps) {
  const Icon = icon ?? KINDS[variant].icon
  return (
    <div
      role="alert"
      {...props}
      className={cn(
        'flex flex-wrap content-start items-center gap-y-2 rounded-control border p-3',
        KINDS[variant].colours,
        className,
      )}
    >
      <div className="flex min-w-0 flex-1 basis-72 gap-2.5">
        {Icon && <Icon aria-hidden className="mt-0.5 size-4 shrink-0" />}
        <div className="min-w-0 flex-1 break-words">
          {title && <div className="font-semibold">{title}</div>}
          {children}
        </div>
      </div>
      {/* Below the text it begins where that does. */}
      {action && <div className="ps-6.5">{action}</div>}
    </div>
  )
}
