import { useEffect } from 'react'
import { navigate } from '@/lib/navigation'

/** The screen of an address that leads to another one. */
export const leadTo = (href: string) => async () => ({
  default: function LeadTo() {
    useEffect(() => navigate(href, { replace: true }), [])
    return null
  },
})
