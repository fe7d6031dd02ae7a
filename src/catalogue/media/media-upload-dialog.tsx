import * as z from 'zod/mini'
import { useMediaCollections, useUploadMedia } from '@/data/catalogue/media'
import { toast } from '@/lib/toast'
import { Button } from '@/ui/base/button'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { titleCase } from '@/ui/export/payload'
import { useRecordForm } from '@/ui/form/record-form'
import { FileInput } from '@/ui/input/file-input'
import { shrinkPicture } from '@/ui/input/image-crop'
import { FormDialog } from '@/ui/overlay/form-dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { Combobox } from '@/ui/picker/combobox'

const MEDIA_UPLOAD_TYPES = ['image/jpeg', 'image/png', 'image/webp']
const MEDIA_UPLOAD_MAX_BYTES = 4 * 1024 * 1024

const rules = z.object({
  collection: z.string(),
  /** Takes the place of a chosen collection while it is not null. */
  newName: z.nullable(z.string()),
  file: z.nullable(z.instanceof(File)),
})

/** A collection comes into being with the first file that is uploaded under its name. */
export default function MediaUploadDialog({ open, onOpenChange }: OverlayProps) {
  const read = useMediaCollections()
  const collections = read.data ?? []
  const upload = useUploadMedia()
  const form = useRecordForm<z.infer<typeof rules>>({
    open,
    rules,
    start: () => ({ collection: '', newName: null, file: null }),
  })
  const [newName, file] = form.watch(['newName', 'file'])
  const target = (newName ?? form.watch('collection')).trim()

  const choose = (chosen: File | null) => {
    const isGood = !chosen || MEDIA_UPLOAD_TYPES.includes(chosen.type)
    if (!isGood) toast.error('Use a JPG, PNG or WebP image.')
    form.setValue('file', isGood ? chosen : null)
    return isGood
  }
  const store = async () => {
    const small = file && (await shrinkPicture(file, MEDIA_UPLOAD_MAX_BYTES).catch(() => null))
    if (small) return upload.mutateAsync({ file: small, collection: target })
    toast.error('This picture could not be read')
    return false
  }
  return (
    <FormDialog
      open={open}
      onOpenChange={onOpenChange}
      title="Upload media"
      description="Add a file to a collection."
      submitLabel={form.isSending ? 'Uploading…' : 'Upload'}
      submitDisabled={!file || !target}
      form={form}
      onSubmit={store}
    >
      {newName === null ? (
        <Field label="Collection">
          <Combobox
            {...form.value('collection')}
            placeholder="Select collection"
            read={read}
            options={collections.map(({ name }) => ({ value: name, label: titleCase(name) }))}
            createLabel="New collection…"
            onCreateNew={() => form.setValue('newName', '')}
          />
        </Field>
      ) : (
        <Field
          label="New collection name"
          aside={
            <Button variant="link" size="sm" onClick={() => form.setValue('newName', null)}>
              Cancel
            </Button>
          }
        >
          <Input autoFocus {...form.text('newName')} />
        </Field>
      )}
      <Field label="File">
        <FileInput accept=".jpg,.jpeg,.png,.webp" onChoose={choose} />
      </Field>
    </FormDialog>
  )
}
