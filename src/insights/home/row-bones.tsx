import { Skeleton } from '@/ui/base/skeleton'

/** The shape of a short list. */
export const RowBones = ({ count }: { count: number }) => (
  <div className="grid gap-6 px-4 pt-3 pb-5">
    {Array.from({ length: count }, (_, row) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: they are all alike
      <Skeleton key={row} className="h-5" />
    ))}
  </div>
)
