/*
 * Draws a small likeness of the campaign page that follows the form as it is edited.
 * CampaignPreview owns the chosen width and passes it to the hero, while Body renders the parts
 * below from the form alone, in page order from countdown to order button. Unfinished rows are
 * left out by the same tests that saving uses, so the preview does not promise content that would
 * be dropped.
 */
import { Check, Monitor, Smartphone, Star, Video } from 'lucide-react'
import { type ReactNode, useId, useState } from 'react'
import { countOf } from '@/lib/count-of'
import { cn } from '@/ui/cn'
import { type Device, DeviceSwitch } from '@/ui/editor/device-switch'
import type { CampaignForm } from './campaign-form'
import { accentOf, campaignGradient } from './campaign-gradient'
import { CampaignHero, type PreviewWidth } from './campaign-hero'
import { SELECTION_MODE_TEXTS } from './campaign-words'

/**
 * The values must match PreviewWidth, since the switch passes them straight to setWidth.
 */
const WIDTHS: Device<PreviewWidth>[] = [
  { value: 'mobile', label: 'mobile preview', icon: Smartphone },
  { value: 'desktop', label: 'desktop preview', icon: Monitor },
]

/** An impression of the campaign's page, drawn from the form alone. */
export function CampaignPreview({ form }: { form: CampaignForm }) {
  // Kept here and not in the form, so switching the width neither marks the campaign as changed
  // nor gets saved.
  const [width, setWidth] = useState<PreviewWidth>('mobile')
  // Ties the section to its heading for screen readers. A generated id stays unique even if two
  // previews are on the page, as a fixed one would not.
  const labelId = useId()
  return (
    <section aria-labelledby={labelId} className="grid min-w-0 gap-2">
      <div className="flex items-center justify-between">
        <h3 id={labelId} className="text-table font-medium text-heading">
          Preview
        </h3>
        <DeviceSwitch devices={WIDTHS} value={width} onChange={setWidth} />
      </div>
      <div className="rounded-card bg-background p-3 md:p-5">
        <div
          className={cn(
            'light mx-auto overflow-hidden rounded-control border border-border-strong bg-card text-text',
            'transition-[max-width] duration-(--time-enter) ease-enter',
            width === 'mobile' ? 'max-w-80' : 'max-w-full',
          )}
        >
          <CampaignHero form={form} width={width} />
          <div className="grid gap-3 p-3">
            <Body form={form} />
          </div>
        </div>
      </div>
    </section>
  )
}

/**
 * Fixed sample digits; the real time left is not worked out from the end date. They also serve as
 * React keys, so the three must differ. The countdown needs both its switch and an end date to
 * appear.
 */
const SAMPLE_TIME = ['02', '11', '46']
/**
 * Four pictures and the "+n" tile fill the five columns of the gallery's grid. Raising this
 * without adding a column would push the tile onto a second row.
 */
const GALLERY_SHOWN = 4

/**
 * The chips come from rulesOf, where a switched-off option yields false and is filtered out; the
 * mode 'all' adds no chip either. Each chip's text is also its key, so two rules may not read the
 * same.
 */
function Body({ form }: { form: CampaignForm }) {
  // Shared by the countdown and the order button, which keeps both in the same colours as the
  // hero's badge.
  const background = campaignGradient(form)
  const highlights = form.highlights.map((line) => line.trim()).filter(Boolean)
  // Six pictures give 2, shown as "+2". With four or fewer this is 0 or negative, and no tile is
  // drawn.
  const more = form.gallery.length - GALLERY_SHOWN
  // Counts rows with an address only, so a freshly added empty row does not raise the number.
  const videos = form.videos.filter(({ url }) => url.trim()).length
  // Counts by name, as saving does: a review with a text but no name is not included.
  const reviews = form.reviews.filter(({ name }) => name.trim()).length
  return (
    <>
      {form.show_countdown && form.expires_at && (
        <div
          className="flex justify-center gap-1.5 rounded-small p-1.5 font-semibold text-primary-foreground tabular-nums"
          style={{ background }}
        >
          {SAMPLE_TIME.map((digits) => (
            <span key={digits} className="w-9 rounded-[4px] bg-white/20 py-0.5 text-center">
              {digits}
            </span>
          ))}
        </div>
      )}
      {highlights.length > 0 && (
        <ul className="grid gap-1 rounded-small border px-2.5 py-2 text-table">
          {highlights.map((line, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: two lines may say the same
            <li key={index} className="flex gap-2 wrap-anywhere">
              <Check aria-hidden className="mt-0.5 size-3.5 shrink-0" strokeWidth={2.5} color={accentOf(form)} />
              {line}
            </li>
          ))}
        </ul>
      )}
      <div className="flex flex-wrap gap-1">
        {rulesOf(form).map((rule) => (
          <Chip key={rule}>{rule}</Chip>
        ))}
      </div>
      {form.gallery.length > 0 && (
        <div className="grid grid-cols-5 gap-1.5 *:aspect-square *:w-full *:rounded-small">
          {form.gallery.slice(0, GALLERY_SHOWN).map(({ id, url }) => (
            <img key={id} src={url} alt="" className="object-cover" />
          ))}
          {more > 0 && (
            <span className="grid place-items-center bg-muted text-small font-semibold tabular-nums">+{more}</span>
          )}
        </div>
      )}
      {videos + reviews > 0 && (
        <div className="flex flex-wrap gap-1">
          {videos > 0 && (
            <Chip>
              <Video aria-hidden />
              {videos} video
            </Chip>
          )}
          {reviews > 0 && (
            <Chip>
              <Star aria-hidden />
              {reviews} review
            </Chip>
          )}
        </div>
      )}
      <p
        className="rounded-small px-3 py-2.5 text-center font-semibold wrap-anywhere text-primary-foreground"
        style={{ background }}
      >
        {form.cta_label || 'Order now'}
      </p>
    </>
  )
}

/** What the customer meets besides the words. */
const rulesOf = (form: CampaignForm) =>
  [
    countOf(form.items.length, 'product'),
    form.free_delivery && 'Free delivery',
    form.show_stock && 'Stock shown',
    form.show_savings && 'Savings shown',
    form.selection_mode !== 'all' && SELECTION_MODE_TEXTS[form.selection_mode].title,
    form.allow_quantity_change && 'Qty editable',
  ].filter((rule) => rule !== false)

/**
 * The svg rule sizes an icon passed as a child, so callers can add one without a size of their
 * own.
 */
const Chip = ({ children }: { children: ReactNode }) => (
  <span className="inline-flex items-center gap-1 rounded-full bg-muted px-2 py-[3px] text-small [&_svg]:size-3">
    {children}
  </span>
)
