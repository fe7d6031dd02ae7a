import { useEffect } from 'react'
import { navigate } from '@/lib/navigation'

/** Stands at an address that leads to another one. */
export function LeadTo({ href }: { href: string }) {
  useEffect(() => navigate(href, { replace: true }), [href])
  return null
}
