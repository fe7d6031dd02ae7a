/*
 * Draws the top of the previewed campaign page from the form's current values. CampaignHero picks
 * one of three arrangements: words over the cover, media beside the words, or media above them.
 * Media and Words are shared between these, so a change to either shows in more than one layout.
 */
import { Play } from 'lucide-react'
import { cn } from '@/ui/cn'
import type { CampaignForm } from './campaign-form'
import { campaignGradient } from './campaign-gradient'
import { detectVideoProvider } from './video-provider'

export type PreviewWidth = 'mobile' | 'desktop'

/** The top of the previewed page: cover, video and words, arranged as the layout says. */
export function CampaignHero({ form, width }: { form: CampaignForm; width: PreviewWidth }) {
  // Needs a cover to write on. Without one, 'spotlight' falls through to the stacked layout, whose
  // Media draws a placeholder.
  if (form.hero_style === 'spotlight' && form.cover) {
    return (
      <div className="relative flex aspect-video flex-col justify-end text-primary-foreground">
        <img src={form.cover.url} alt="" className="absolute inset-0 size-full object-cover" />
        <div className="absolute inset-0 bg-linear-to-t from-heading/85 to-transparent" />
        <div className="relative p-3">
          <Words form={form} onPicture />
        </div>
      </div>
    )
  }
  // Two columns appear in the desktop preview alone; on mobile, 'split' is stacked like the rest.
  const isSplit = form.hero_style === 'split' && width === 'desktop'
  return (
    <div className={cn('grid', isSplit && 'grid-cols-2 items-center')}>
      <Media form={form} />
      <div className={cn('min-w-0 px-3', isSplit ? 'py-3' : 'pt-3')}>
        <Words form={form} />
      </div>
    </div>
  )
}

function Media({ form: { cover, video_url } }: { form: CampaignForm }) {
  // Undefined for an address that no player is known for, so such a video leaves no trace here. A
  // YouTube address without a cover reads "YouTube video"; with one, the name is laid over the
  // picture.
  const player = detectVideoProvider(video_url)
  if (!cover) {
    return (
      <div className="grid aspect-video place-items-center bg-muted text-table text-muted-text">
        {player ? `${player} video` : 'Cover image'}
      </div>
    )
  }
  return (
    <div className="relative aspect-video">
      <img src={cover.url} alt="" className="size-full object-cover" />
      {player && (
        <div className="absolute inset-0 grid place-items-center bg-overlay">
          <span className="flex h-7 items-center gap-1.5 rounded-full bg-card px-3 text-small font-semibold text-heading">
            <Play aria-hidden className="size-3 fill-current" />
            {player}
          </span>
        </div>
      )}
    </div>
  )
}

/**
 * On a picture the headline sets no colour of its own and inherits the light one from the
 * spotlight container. It falls back from the headline to the campaign's name, then to a sample
 * text.
 */
const Words = ({ form, onPicture = false }: { form: CampaignForm; onPicture?: boolean }) => (
  <div className="grid justify-items-start gap-0.5 wrap-anywhere">
    {form.badge_text && (
      <span
        className="mb-1 rounded-full px-2.5 py-[3px] text-small font-semibold text-primary-foreground"
        style={{ background: campaignGradient(form) }}
      >
        {form.badge_text}
      </span>
    )}
    <p className={cn('text-title font-semibold', !onPicture && 'text-heading')}>
      {form.headline || form.name || 'Your headline'}
    </p>
    {form.subheadline && (
      <p className={cn('text-table', onPicture ? 'opacity-85' : 'text-muted-text')}>{form.subheadline}</p>
    )}
  </div>
)
