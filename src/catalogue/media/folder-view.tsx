import { Folder, Image } from 'lucide-react'
import type { ReactNode } from 'react'
import { type MediaCollection, useMediaCollections } from '@/data/catalogue/media'
import { Badge } from '@/ui/base/badge'
import { EmptyState } from '@/ui/base/empty-state'
import { LoadFailed } from '@/ui/base/load-failed'
import { Skeleton } from '@/ui/base/skeleton'
import { titleCase } from '@/ui/export/payload'
import { mediaTileClass } from './media-tile'

const PLACEHOLDERS = ['1', '2', '3', '4', '5', '6', '7', '8']

interface FolderViewProps {
  onOpen: (collection: string) => void
  /** Offered while there is nothing yet. */
  upload: ReactNode
}

export function FolderView({ onOpen, upload }: FolderViewProps) {
  const read = useMediaCollections()
  const folders = read.data
  if (read.isLoadingError) {
    return <LoadFailed what="Your media" read={read} />
  }
  if (folders?.length === 0) {
    return (
      <EmptyState
        icon={Image}
        title="No media yet"
        description="Upload your first file to get started."
        action={upload}
      />
    )
  }
  return (
    <ul className="grid grid-cols-2 gap-3 sm:grid-cols-3 lg:grid-cols-4 2xl:grid-cols-5">
      {folders
        ? folders.map((folder) => (
            <li key={folder.name}>
              <FolderCard folder={folder} onOpen={() => onOpen(folder.name)} />
            </li>
          ))
        : PLACEHOLDERS.map((key) => (
            <li key={key}>
              <Skeleton className="aspect-4/3 rounded-card" />
            </li>
          ))}
    </ul>
  )
}

const FolderCard = ({ folder, onOpen }: { folder: MediaCollection; onOpen: () => void }) => (
  <button type="button" onClick={onOpen} className={mediaTileClass}>
    {folder.cover_url ? (
      <img src={folder.cover_url} alt="" loading="lazy" className="aspect-4/3 w-full bg-muted object-cover" />
    ) : (
      <span className="grid aspect-4/3 place-items-center bg-muted text-muted-text">
        <Folder aria-hidden className="size-8" strokeWidth={1.5} />
      </span>
    )}
    <span className="flex items-center justify-between gap-2 px-3 py-2.5">
      <span className="truncate font-medium text-heading">{titleCase(folder.name)}</span>
      <Badge variant="secondary" className="shrink-0">
        {String(folder.count)}
      </Badge>
    </span>
  </button>
)
