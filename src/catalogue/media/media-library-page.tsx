import { Upload } from 'lucide-react'
import { useState } from 'react'
import { Button } from '@/ui/base/button'
import { PageHeader } from '@/ui/base/page-header'
import { OnDemand } from '@/ui/overlay/on-demand'
import { CollectionView } from './collection-view'
import { FolderView } from './folder-view'

const loadUpload = () => import('./media-upload-dialog')

/** The shop's uploaded files: folders first, then what one of them holds. */
export default function MediaLibraryPage() {
  const [collection, setCollection] = useState<string>()
  const [uploading, setUploading] = useState(false)
  const upload = (
    <Button onClick={() => setUploading(true)}>
      <Upload aria-hidden />
      Upload
    </Button>
  )
  return (
    <>
      <PageHeader title="Media" description="Browse, upload, and manage your store's uploaded files" actions={upload} />
      {collection === undefined ? (
        <FolderView onOpen={setCollection} upload={upload} />
      ) : (
        <CollectionView collection={collection} onBack={() => setCollection(undefined)} />
      )}
      <OnDemand load={loadUpload} open={uploading} onOpenChange={setUploading} />
    </>
  )
}
