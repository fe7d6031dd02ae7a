import type { ReactNode } from 'react'
import { isForbidden } from '@/lib/api'
import { LoadFailed } from '@/ui/base/load-failed'
import type { PartRead } from '@/ui/base/part-read'
import { Skeleton } from '@/ui/base/skeleton'
import type { AddonKind, AddonTileSpec } from './addon-tiles'

/** A read without which tiles of its kind are missing. */
export interface AddonSource {
  kind: AddonKind
  what: string
  read: PartRead & { data: unknown; error: unknown }
}

interface AddonListProps {
  kind: AddonKind | 'all'
  sources: AddonSource[]
  tiles: AddonTileSpec[]
  children: (tile: AddonTileSpec) => ReactNode
}

const PLACEHOLDERS = ['1', '2', '3', '4', '5', '6']

/** The tiles of one tab, and what of it could not be read. */
export function AddonList({ kind: tab, sources, tiles, children }: AddonListProps) {
  const isHere = ({ kind }: { kind: AddonKind }) => tab === 'all' || kind === tab
  const isLoading = sources.some(({ read }) => read.isPending)
  const shown = tiles.filter(isHere)
  const failed = sources
    .filter((source) => isHere(source) && source.read.isLoadingError)
    // Beside all others, what the user may not see is no failure.
    .filter(({ read }) => tab !== 'all' || !isForbidden(read.error))
  if (isLoading) {
    return (
      <TileGrid>
        {PLACEHOLDERS.map((key) => (
          <Skeleton key={key} className="h-17 rounded-card" />
        ))}
      </TileGrid>
    )
  }
  return (
    <>
      {failed.map(({ what, read }) => (
        <LoadFailed key={what} form={tab === 'all' ? 'notice' : 'panel'} what={what} read={read} />
      ))}
      {shown.length === 0 && failed.length === 0 && (
        <p className="py-10 text-center text-muted-text">Nothing here yet.</p>
      )}
      <TileGrid>{shown.map(children)}</TileGrid>
    </>
  )
}

/** As many columns as leave each tile room for a name, its state and two buttons. */
const TileGrid = ({ children }: { children: ReactNode }) => (
  <div className="@container">
    <div className="grid grid-cols-1 gap-x-4 gap-y-3 @min-[58rem]:grid-cols-2 @min-[88rem]:grid-cols-3">{children}</div>
  </div>
)
