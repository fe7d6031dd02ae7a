import type { ReactNode } from 'react'
import { Button } from '@/ui/base/button'
import type { StockCheck } from './stock-check'

interface StockCheckNoteProps {
  check: StockCheck
  children: (units: number) => ReactNode
}

/** What a stock check says by now. */
export function StockCheckNote({ check: { units, isChecking, hasFailed, retry }, children }: StockCheckNoteProps) {
  if (isChecking) return <span className="text-small text-muted-text">Checking stock…</span>
  if (hasFailed) {
    return (
      <span className="text-small text-destructive">
        Stock could not be checked.{' '}
        <Button variant="link" size="sm" className="text-small" onClick={retry}>
          Try again
        </Button>
      </span>
    )
  }
  return units === undefined ? null : children(units)
}
