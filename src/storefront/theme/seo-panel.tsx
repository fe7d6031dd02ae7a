import { BUSINESS_TYPES } from '@/data/storefront/theme-vocabularies'
import { Card } from '@/ui/base/card'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { SwitchField } from '@/ui/base/switch-field'
import { Textarea } from '@/ui/base/textarea'
import { cn } from '@/ui/cn'
import { ImageUpload } from '@/ui/input/image-upload'
import { OptionSelect } from '@/ui/picker/option-select'
import { PanelCard } from '../panels/panel-card'
import type { ThemeEditorProps } from '../panels/theme-editor-props'
import { Warning } from '../panels/warning'

interface SeoPanelProps extends ThemeEditorProps {
  storeName: string | undefined
  /** The shop's own details, shown where the merchant has published none. */
  suggested: { phone?: string | null; email?: string | null; address?: string | null }
}

export const SeoPanel = ({ value, onChange, storeName, suggested }: SeoPanelProps) => (
  <>
    <SearchResult value={value} storeName={storeName || 'Your store'} />
    <Card className="grid grid-cols-1 gap-4 p-3">
      <Field
        label="Title"
        hint="The headline in search results and browser tabs. Put what you sell in it, not just the shop name."
      >
        <Input
          maxLength={255}
          value={value.seo_title}
          placeholder="Defaults to the store name"
          onChange={(event) => onChange({ seo_title: event.target.value })}
        />
      </Field>
      <LengthCounter text={value.seo_title} ideal={60} />
      <Field label="Description">
        <Textarea
          rows={3}
          maxLength={500}
          value={value.seo_description}
          placeholder="A short summary for search engines"
          onChange={(event) => onChange({ seo_description: event.target.value })}
        />
      </Field>
      <LengthCounter text={value.seo_description} ideal={155} />
      <Field label="Share image" hint="Used when the store is shared on social media.">
        <ImageUpload
          value={value.seo_image}
          onChange={(seo_image) => onChange({ seo_image })}
          collection="seo"
          aspect={1.91}
          maxSizeMb={2}
          ai
          aiHint={storeName}
        />
      </Field>
    </Card>
    <BusinessDetails value={value} onChange={onChange} suggested={suggested} />
    <Discoverability value={value} onChange={onChange} />
    <Card className="p-3">
      <Field
        label="Google Search Console code"
        hint="Paste the code from Search Console's HTML tag method to prove you own this store and see how it ranks."
      >
        <Input
          maxLength={120}
          value={value.google_site_verification}
          placeholder="e.g. AbCdEf123..."
          onChange={({ target: { value: text } }) =>
            onChange({ google_site_verification: /content=["']([^"']+)/.exec(text)?.[1] ?? text })
          }
        />
      </Field>
    </Card>
  </>
)

const SearchResult = ({ value, storeName }: Pick<ThemeEditorProps, 'value'> & { storeName: string }) => (
  <PanelCard title="Search result preview">
    <div>
      <p className="truncate text-title-small text-primary">{value.seo_title || storeName}</p>
      <p className="line-clamp-2 text-table text-muted-text">
        {value.seo_description || `${storeName} — online store`}
      </p>
    </div>
  </PanelCard>
)

function LengthCounter({ text, ideal }: { text: string; ideal: number }) {
  const isLong = text.length > ideal
  return (
    text && (
      <p className={cn('-mt-3 text-small tabular-nums', isLong ? 'text-warning-strong' : 'text-muted-text')}>
        {text.length}/{ideal}
        {isLong && ' — may be cut short in results'}
      </p>
    )
  )
}

const BusinessDetails = ({ value, onChange, suggested }: Omit<SeoPanelProps, 'storeName'>) => (
  <PanelCard
    title="Business details"
    text="Published so Google and AI assistants can describe your shop correctly. Only fill in what you want public."
  >
    <Field label="What kind of shop is this?">
      <OptionSelect
        options={BUSINESS_TYPES}
        value={value.business_type}
        onChange={(business_type) => onChange({ business_type })}
      />
    </Field>
    <Field label="Public phone">
      <Input
        inputMode="tel"
        maxLength={40}
        value={value.contact_phone}
        placeholder={suggested.phone || '01XXXXXXXXX'}
        onChange={(event) => onChange({ contact_phone: event.target.value })}
      />
    </Field>
    <Field label="Public email">
      <Input
        type="email"
        maxLength={120}
        value={value.contact_email}
        placeholder={suggested.email || 'hello@yourshop.com'}
        onChange={(event) => onChange({ contact_email: event.target.value })}
      />
    </Field>
    <Field label="Address" hint="Helps you show up in local searches.">
      <Input
        maxLength={300}
        value={value.business_address}
        placeholder={suggested.address || 'Shop 12, Level 3, Bashundhara City, Dhaka'}
        onChange={(event) => onChange({ business_address: event.target.value })}
      />
    </Field>
  </PanelCard>
)

const Discoverability = ({ value, onChange }: ThemeEditorProps) => (
  <PanelCard
    title="Discoverability"
    text="These ask search engines not to list your store. They do not make it private — anyone with the link can still open it."
  >
    <SwitchField
      label="Show in search engines"
      hint="Google, Bing and the rest. Turn off while you are still setting up so an empty catalogue does not get listed first."
      value={value.seo_index}
      onChange={(seo_index) => onChange({ seo_index })}
    />
    <SwitchField
      label="Show in AI assistants"
      hint="ChatGPT, Claude, Perplexity and Google's AI answers. Leaving this on is how your products get recommended when someone asks an assistant where to buy something."
      value={value.seo_ai_index}
      disabled={!value.seo_index}
      onChange={(seo_ai_index) => onChange({ seo_ai_index })}
      className="border-t pt-4"
    />
    {!value.seo_index && (
      <Warning>
        Your store is hidden from search engines, so the AI setting has no effect until you turn search back on.
      </Warning>
    )}
  </PanelCard>
)
