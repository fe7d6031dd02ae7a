import type { ReactNode } from 'react'
import { LoadFailed } from '@/ui/base/load-failed'
import type { StockCheck } from './stock-check'

interface StockCheckNoteProps {
  check: StockCheck
  children: (units: number) => ReactNode
}

/** What a stock check says by now. */
export function StockCheckNote({ check: { units, isChecking, failed }, children }: StockCheckNoteProps) {
  if (isChecking) return <span className="text-small text-muted-text">Checking stock…</span>
  if (failed) return <LoadFailed form="line" what="The stock" read={failed} />
  return units === undefined ? null : children(units)
}
