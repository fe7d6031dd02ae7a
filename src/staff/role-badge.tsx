import type { ReactNode } from 'react'
import { ROLE_BADGE } from '@/data/staff/staff-wording'
import { Badge } from '@/ui/base/badge'

/** A main role in its own style; roles of the shop's own look like the system's greater ones. */
export const RoleBadge = ({ role, children }: { role: string; children: ReactNode }) => (
  <Badge variant={ROLE_BADGE[role]}>{children}</Badge>
)
