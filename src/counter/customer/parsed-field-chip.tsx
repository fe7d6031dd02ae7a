import { Check, TriangleAlert } from 'lucide-react'
import { Badge } from '@/ui/base/badge'

/** One part of a pasted message: what was read, or that it was not found. */
export const ParsedFieldChip = ({ label, value }: { label: string; value: string }) => (
  <Badge variant={value ? 'success' : 'destructive'} title={value || undefined} className="font-medium">
    {value ? <Check aria-hidden /> : <TriangleAlert aria-hidden />}
    <span className="truncate">
      {label}: {value || 'not found'}
    </span>
  </Badge>
)
