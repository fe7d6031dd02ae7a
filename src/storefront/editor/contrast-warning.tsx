import type { ReactNode } from 'react'
import { contrastRatio, MIN_CONTRAST } from '@/data/storefront/contrast'
import { Alert } from '@/ui/base/alert'

interface ContrastWarningProps {
  text: string
  background: string
  /** What is hard to read, and what helps. */
  children: ReactNode
}

/** Speaks up where text is hard to read on its background; it blocks nothing. */
export function ContrastWarning({ text, background, children }: ContrastWarningProps) {
  const ratio = contrastRatio(text, background)
  if (ratio === null || ratio >= MIN_CONTRAST) return null
  return (
    <Alert variant="warning" role="status" title={`Low contrast (${ratio.toFixed(1)}:1)`}>
      {children}
    </Alert>
  )
}
