import { Lock } from 'lucide-react'
import type { ReactNode } from 'react'
import { useCan } from '@/lib/me'
import type { Right } from '@/lib/rights'
import { cn } from '@/ui/cn'
import { Badge } from './badge'

interface CanProps {
  /** One right that the user must hold. */
  ability?: Right
  /** At least one of these. */
  anyOf?: Right[]
  /** Every one of these. */
  allOf?: Right[]
  children: ReactNode
  fallback?: ReactNode
}

/** Shows its content to those who hold the rights. What is not asked for is not required. */
export function Can({ ability, anyOf = [], allOf = [], children, fallback = null }: CanProps) {
  const can = useCan()
  const allowed = (!ability || can(ability)) && (anyOf.length === 0 || anyOf.some(can)) && allOf.every(can)
  return allowed ? children : fallback
}

interface ProtectedControlProps {
  ability: Right
  /** "lock" keeps the control in sight, dimmed and inert; "hide" leaves it out. */
  mode?: 'lock' | 'hide'
  lockedMessage?: string
  className?: string
  children: ReactNode
}

/** A control that some may see but not use. */
export function ProtectedControl({
  ability,
  mode = 'lock',
  lockedMessage = 'Locked: You do not have permission to edit this',
  className,
  children,
}: ProtectedControlProps) {
  const can = useCan()
  if (can(ability)) return children
  if (mode === 'hide') return null
  return (
    <span className={cn('relative inline-block', className)} title={lockedMessage}>
      <span inert className="block w-full opacity-60 select-none *:w-full">
        {children}
      </span>
      <Badge variant="outline" className="pointer-events-none absolute top-1/2 right-2 -translate-y-1/2 bg-card/95">
        <Lock aria-hidden />
        Locked
      </Badge>
    </span>
  )
}
