import { memo } from 'react'
import { countOf } from '@/lib/count-of'
import { Field } from '@/ui/base/field'
import { ImageGallery } from '@/ui/input/image-gallery'
import { ImageUpload } from '@/ui/input/image-upload'
import { type RowPartProps, sameCells } from './row-part'
import { changeGallery, changeMain, readPictures } from './row-pictures'

interface RowPictureFieldsProps extends RowPartProps {
  /** Links that can't be shown. */
  broken: string[]
}

const sameOwnCells = sameCells('name', 'thumbnail_id', 'image_url', 'gallery', 'image_urls')

export const RowPictureFields = memo(
  function RowPictureFields({ row: { id, cells }, updateCells, broken }: RowPictureFieldsProps) {
    const { main, gallery, linkCount } = readPictures(cells, broken)
    const ai = { ai: true, aiHint: String(cells.name ?? '') }
    return (
      <div className="grid content-start gap-4">
        <Field label="Product Image">
          <ImageUpload
            {...ai}
            value={main}
            onChange={(picture) => updateCells(id, changeMain(cells, broken, picture))}
            className="max-w-40 @2xl:max-w-none"
          />
        </Field>
        <Field label="Gallery Images" className="max-w-80 @2xl:max-w-none">
          <ImageGallery
            {...ai}
            value={gallery}
            onChange={(pictures) => updateCells(id, changeGallery(cells, broken, pictures))}
          />
        </Field>
        {linkCount > 0 && (
          <p className="text-small text-muted-text">
            {countOf(linkCount, 'image')} from links — copied into your media library when you create.
          </p>
        )}
      </div>
    )
  },
  (before, after) => before.broken === after.broken && sameOwnCells(before, after),
)
