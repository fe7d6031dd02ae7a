import { LayoutTemplate } from 'lucide-react'
import { CAMPAIGN_MAX_HIGHLIGHTS } from '@/data/orders/order-links'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { Textarea } from '@/ui/base/textarea'
import { ImageUpload } from '@/ui/input/image-upload'
import { type SectionProps, useOwnValue } from '../campaign-fields'
import { accentOf } from '../campaign-gradient'
import { ColorBox } from '../color-box'
import { EditableRows } from '../editable-rows'
import { FieldGroup, FormSection } from '../form-section'
import { HeroStyleChoice } from '../hero-style-choice'
import { VideoLinkField } from '../video-link-field'

const WIDE = '@lg:col-span-2'

export const PageSection = ({ form }: SectionProps) => (
  <FormSection
    icon={LayoutTemplate}
    title="Campaign page"
    description="What the customer sees when they open the link."
  >
    <FieldGroup
      label="Hero layout"
      hint="How the cover, video and copy are arranged at the top of the page."
      className={WIDE}
    >
      <HeroStyleChoice {...form.value('hero_style')} accent={accentOf({ accent_color: form.watch('accent_color') })} />
    </FieldGroup>
    <FieldGroup label="Cover image" hint="Shown full-width at the top of the campaign page. 2:1 works best.">
      <ImageUpload aspect={2} collection="campaign" {...form.value('cover')} />
    </FieldGroup>
    <Field
      label="Video"
      hint="YouTube, Vimeo, Facebook or a direct .mp4 link. Plays in place of the cover — except on Spotlight, where it sits just below it."
    >
      <VideoLinkField {...form.value('video_url')} lockedMessage="Hero video locked: Requires permission" />
    </Field>
    <Field label="Badge" hint="Small pill above the headline.">
      <Input placeholder="Limited offer" maxLength={40} {...form.text('badge_text')} />
    </Field>
    <Field label="Button label">
      <Input placeholder="Order now" maxLength={40} {...form.text('cta_label')} />
    </Field>
    <Field label="Headline" className={WIDE}>
      <Input placeholder="Eid Mega Sale — up to 40% off" maxLength={120} {...form.text('headline')} />
    </Field>
    <Field label="Subheadline" className={WIDE}>
      <Input placeholder="Free delivery inside Dhaka. Limited stock." maxLength={300} {...form.text('subheadline')} />
    </Field>
    <Field label="Description" hint="Longer pitch under the offer. Plain text." className={WIDE}>
      <Textarea
        rows={4}
        placeholder="Tell customers what makes this offer worth taking today…"
        maxLength={2000}
        {...form.text('description')}
      />
    </Field>
    <ColorBox form={form} />
    <Highlights form={form} />
  </FormSection>
)

const Highlights = ({ form }: SectionProps) => (
  <FieldGroup
    label="Highlights"
    hint={`Short benefit lines shown under the hero — up to ${CAMPAIGN_MAX_HIGHLIGHTS}.`}
    className={WIDE}
  >
    <EditableRows {...useOwnValue(form, 'highlights')} noun="highlight" blank="" max={CAMPAIGN_MAX_HIGHLIGHTS}>
      {(line, change) => (
        <Input
          aria-label="Highlight"
          placeholder="e.g. 7-day replacement guarantee"
          maxLength={80}
          value={line}
          onChange={(event) => change(event.target.value)}
        />
      )}
    </EditableRows>
  </FieldGroup>
)
