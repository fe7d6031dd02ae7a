import { ChevronLeft, Image, X } from 'lucide-react'
import { useState } from 'react'
import { type MediaFile, useMediaList } from '@/data/catalogue/media'
import { Badge } from '@/ui/base/badge'
import { Button } from '@/ui/base/button'
import { EmptyState } from '@/ui/base/empty-state'
import { Input } from '@/ui/base/input'
import { LoadFailed } from '@/ui/base/load-failed'
import { Skeleton } from '@/ui/base/skeleton'
import { useDebouncedValue } from '@/ui/debounced-value'
import { titleCase } from '@/ui/export/payload'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { OptionSelect } from '@/ui/picker/option-select'
import { MediaDetailDialog } from './media-detail-dialog'
import { MediaPager } from './media-pager'
import { MediaPicture } from './media-picture'
import { mediaTileClass } from './media-tile'

const MEDIA_TYPE_OPTIONS = [
  { value: 'all', label: 'All types' },
  { value: 'image', label: 'Images' },
]

const PLACEHOLDERS = Array.from({ length: 12 }, (_, index) => String(index))

export function CollectionView({ collection, onBack }: { collection: string; onBack: () => void }) {
  const [type, setType] = useState('all')
  const [search, setSearch] = useState('')
  const [page, setPage] = useState(1)
  const { row: file, show, panel } = useOpenRecord<MediaFile, 'view'>()
  const settled = useDebouncedValue(search)
  const read = useMediaList({ collection, type: type === 'all' ? undefined : type, search: settled }, page)
  const isFiltered = type !== 'all' || search !== ''
  const pages = read.data?.meta.last_page ?? page
  // The last page may have lost its files.
  if (page > pages) setPage(pages)

  const narrow = (nextType: string, nextSearch: string) => {
    setType(nextType)
    setSearch(nextSearch)
    setPage(1)
  }
  return (
    <>
      <div className="mb-4 flex flex-wrap items-center gap-2">
        <Button variant="outline" onClick={onBack}>
          <ChevronLeft aria-hidden />
          Folders
        </Button>
        <h2 className="mr-auto min-w-0 truncate px-1 text-title font-semibold text-heading">{titleCase(collection)}</h2>
        <OptionSelect
          aria-label="Type"
          options={MEDIA_TYPE_OPTIONS}
          value={type}
          onChange={(next) => narrow(next, search)}
          className="w-36"
        />
        <Input
          type="search"
          aria-label="Search filename…"
          placeholder="Search filename…"
          value={search}
          onChange={({ target }) => narrow(type, target.value)}
          className="w-56 max-sm:flex-1"
        />
        {isFiltered && (
          <Button variant="ghost" onClick={() => narrow('all', '')}>
            <X aria-hidden />
            Clear
          </Button>
        )}
      </div>
      <Files read={read} isFiltered={isFiltered} onShow={(chosen) => show('view', chosen)} />
      {read.data && <MediaPager page={read.data.meta.current_page} count={read.data.meta.last_page} onTurn={setPage} />}
      {file && <MediaDetailDialog {...panel('view')} file={file} />}
    </>
  )
}

interface FilesProps {
  read: ReturnType<typeof useMediaList>
  isFiltered: boolean
  onShow: (file: MediaFile) => void
}

function Files({ read, isFiltered, onShow }: FilesProps) {
  const files = read.data?.data
  if (read.isLoadingError) {
    return <LoadFailed what="These files" read={read} />
  }
  if (files?.length === 0) {
    return (
      <EmptyState
        icon={Image}
        title="No media found"
        description={isFiltered ? 'Try adjusting your filters.' : 'This folder is empty.'}
      />
    )
  }
  return (
    <ul className="grid grid-cols-2 gap-3 sm:grid-cols-3 lg:grid-cols-4 xl:grid-cols-5 2xl:grid-cols-6">
      {files
        ? files.map((file) => (
            <li key={file.id}>
              <button type="button" title={file.filename} onClick={() => onShow(file)} className={mediaTileClass}>
                <span className="relative block aspect-square bg-muted">
                  <MediaPicture file={file} small className="size-full object-cover" />
                  {file.in_use && (
                    <Badge variant="warning" className="absolute top-2 right-2">
                      In use
                    </Badge>
                  )}
                </span>
                <span className="block truncate px-3 py-2 text-table">{file.filename}</span>
              </button>
            </li>
          ))
        : PLACEHOLDERS.map((key) => (
            <li key={key}>
              <Skeleton className="aspect-square rounded-card" />
            </li>
          ))}
    </ul>
  )
}
