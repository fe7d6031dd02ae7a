import { MessageSquareQuote } from 'lucide-react'
import { CAMPAIGN_MAX_REVIEWS } from '@/data/orders/order-links'
import { Input } from '@/ui/base/input'
import { Textarea } from '@/ui/base/textarea'
import { ImageUpload } from '@/ui/input/image-upload'
import { type SectionProps, useOwnValue } from '../campaign-fields'
import type { ReviewDraft } from '../campaign-form'
import { EditableRows } from '../editable-rows'
import { FormSection } from '../form-section'
import { StarRating } from '../star-rating'
import { VideoLinkField } from '../video-link-field'

const BLANK: ReviewDraft = { name: '', text: '', rating: 5, media: null, video_url: '' }

export const ReviewsSection = ({ form }: SectionProps) => (
  <FormSection
    icon={MessageSquareQuote}
    title="Customer reviews"
    description="Social proof, shown just above the order button. A photo plus a video link makes that photo the video's thumbnail."
  >
    <div className="grid gap-3 @lg:col-span-2">
      <EditableRows {...useOwnValue(form, 'reviews')} ruled noun="review" blank={BLANK} max={CAMPAIGN_MAX_REVIEWS}>
        {(review, change) => <ReviewFields review={review} onChange={change} />}
      </EditableRows>
    </div>
  </FormSection>
)

interface ReviewFieldsProps {
  review: ReviewDraft
  onChange: (review: ReviewDraft) => void
}

function ReviewFields({ review, onChange }: ReviewFieldsProps) {
  const change = (changes: Partial<ReviewDraft>) => onChange({ ...review, ...changes })
  return (
    <div className="grid gap-x-4 gap-y-3 @md:grid-cols-[8rem_minmax(0,1fr)]">
      <ImageUpload
        value={review.media}
        onChange={(media) => change({ media })}
        aspect={4 / 3}
        ratioLabel="4:3"
        collection="campaign_review"
        showMeta={false}
        className="max-w-32 content-start"
      />
      <div className="grid gap-2">
        <Input
          aria-label="Customer name"
          placeholder="Customer name"
          maxLength={60}
          value={review.name}
          onChange={(event) => change({ name: event.target.value })}
        />
        <StarRating value={review.rating} onChange={(rating) => change({ rating })} />
        <Textarea
          aria-label="What they said"
          placeholder="What they said…"
          rows={2}
          maxLength={600}
          value={review.text}
          onChange={(event) => change({ text: event.target.value })}
        />
        <VideoLinkField
          aria-label="Video review link"
          placeholder="Video review link (optional)"
          value={review.video_url}
          onChange={(video_url) => change({ video_url })}
          lockedMessage="Video review link locked: Requires permission"
        />
      </div>
    </div>
  )
}
