import { Images } from 'lucide-react'
import { CAMPAIGN_MAX_GALLERY, CAMPAIGN_MAX_VIDEOS } from '@/data/orders/order-links'
import { useCan } from '@/lib/me'
import { ProtectedControl } from '@/ui/base/can'
import { Input } from '@/ui/base/input'
import { ImageGallery } from '@/ui/input/image-gallery'
import { type SectionProps, useOwnValue } from '../campaign-fields'
import { EditableRows } from '../editable-rows'
import { FieldGroup, FormSection } from '../form-section'
import { VideoLinkField } from '../video-link-field'

const LOCKED = 'Video edit locked: Requires permission'

export const GallerySection = ({ form }: SectionProps) => (
  <FormSection
    icon={Images}
    title="Gallery & video"
    description="Extra photos and videos shown below the offer, above the reviews."
  >
    <FieldGroup label="Photo gallery" hint={`Large photos in a swipeable strip — up to ${CAMPAIGN_MAX_GALLERY}.`}>
      <div className="max-w-80">
        <ImageGallery
          collection="campaign_gallery"
          max={CAMPAIGN_MAX_GALLERY}
          aspect={4 / 3}
          ratioLabel="4:3"
          accept={['jpeg', 'jpg', 'png', 'webp']}
          {...form.value('gallery')}
        />
      </div>
    </FieldGroup>
    <Videos form={form} />
  </FormSection>
)

function Videos({ form }: SectionProps) {
  const can = useCan()
  return (
    <FieldGroup
      label="Videos"
      hint="Each shows as a thumbnail with a play button — the player only loads when someone taps it."
    >
      <EditableRows
        {...useOwnValue(form, 'videos')}
        ruled
        noun="video"
        blank={{ url: '', title: '' }}
        max={CAMPAIGN_MAX_VIDEOS}
        canAdd={can('sales.campaign_links.video.edit')}
        canRemove={can('sales.campaign_links.video.delete')}
      >
        {(video, change) => (
          <div className="grid gap-2">
            <VideoLinkField
              aria-label="Video link"
              value={video.url}
              onChange={(url) => change({ ...video, url })}
              lockedMessage={LOCKED}
            />
            <ProtectedControl ability="sales.campaign_links.video.edit" lockedMessage={LOCKED}>
              <Input
                aria-label="Caption"
                placeholder="Caption (optional)"
                maxLength={80}
                value={video.title}
                onChange={(event) => change({ ...video, title: event.target.value })}
              />
            </ProtectedControl>
          </div>
        )}
      </EditableRows>
    </FieldGroup>
  )
}
