import { Link, Megaphone } from 'lucide-react'
import { MIN_CONTRAST } from '@/data/storefront/contrast'
import { type ThemeSettings, TOPBAR_SPEEDS } from '@/data/storefront/theme-settings'
import { DEFAULT_WORDING } from '@/data/storefront/theme-vocabularies'
import { ChoiceCard } from '@/ui/base/choice-card'
import { Input } from '@/ui/base/input'
import { Segments } from '@/ui/base/segments'
import { Switch } from '@/ui/base/switch'
import { SwitchField } from '@/ui/base/switch-field'
import { ContrastWarning } from '../editor/contrast-warning'
import { OverrideColor } from '../editor/override-color'
import { ANNOUNCEMENT_ICONS, announcementColors, announcementStatus } from './announcement'
import { AnnouncementStrip } from './announcement-strip'
import { MessageInput } from './message-input'
import { PanelCard, PanelGroup } from './panel-card'
import { RadioGroup, radio } from './radio-group'
import type { ThemeEditorProps } from './theme-editor-props'

const SPEED_LABELS = { slow: 'Slow', normal: 'Normal', fast: 'Fast' }
const SPEEDS = TOPBAR_SPEEDS.map((value) => ({ value, label: SPEED_LABELS[value] }))

/** The strip of short messages above the storefront's header. Switched off, it keeps all that was set. */
export const AnnouncementCard = ({ value, onChange }: ThemeEditorProps) => (
  <PanelCard
    icon={Megaphone}
    title="Announcement bar"
    text={announcementStatus(value)}
    actions={
      <Switch
        aria-label="Announcement bar"
        checked={value.topbar_enabled}
        onCheckedChange={(topbar_enabled) => onChange({ topbar_enabled })}
      />
    }
  >
    {value.topbar_enabled && (
      <>
        <AnnouncementStrip theme={value} />
        <Messages value={value} onChange={onChange} />
        <Marks value={value} onChange={onChange} />
        <Movement value={value} onChange={onChange} />
        <PanelGroup
          label="Where it goes"
          hint="Announcing a sale only works if the customer can reach it. The whole strip becomes the link."
        >
          <div className="relative">
            <Link aria-hidden className="absolute top-1/2 left-3 size-4 -translate-y-1/2 text-muted-text" />
            <Input
              aria-label="Where it goes"
              value={value.topbar_link}
              placeholder="/products  or  https://…"
              maxLength={300}
              onChange={(event) => onChange({ topbar_link: event.target.value })}
              className="pl-9"
            />
          </div>
        </PanelGroup>
        <SwitchField
          label="Let customers close it"
          hint="Adds an × and keeps it shut for the rest of their visit. A new message brings it back."
          value={value.topbar_dismissible}
          onChange={(topbar_dismissible) => onChange({ topbar_dismissible })}
          className="border-t pt-4"
        />
        <Colors value={value} onChange={onChange} />
      </>
    )}
  </PanelCard>
)

function Messages({ value, onChange }: ThemeEditorProps) {
  const usual = DEFAULT_WORDING[value.language]
  const rows: { key: 'topbar_left' | 'topbar_center' | 'topbar_right'; placeholder: string }[] = [
    { key: 'topbar_left', placeholder: usual.topbar_left },
    { key: 'topbar_center', placeholder: 'Free delivery over ৳2000' },
    { key: 'topbar_right', placeholder: usual.topbar_right },
  ]
  return (
    <PanelGroup label="Messages" hint="Up to three. Empty ones are skipped, never shown as a gap.">
      {rows.map(({ key, placeholder }, index) => (
        <MessageInput
          key={key}
          number={index + 1}
          value={value[key]}
          placeholder={placeholder}
          onChange={(message) => onChange({ [key]: message })}
        />
      ))}
      <p className="text-small text-pretty text-muted-text">
        {value.topbar_mode === 'marquee'
          ? 'They run as one line, in this order, then loop. '
          : 'Left, middle, right — a phone only has room for the first. '}
        Leave 1 or 3 empty and the greyed-out wording shows instead; switch the bar off above to show nothing at all.
      </p>
    </PanelGroup>
  )
}

const Marks = ({ value, onChange }: ThemeEditorProps) => (
  <PanelGroup label="Mark before each message">
    <RadioGroup label="Announcement icon" className="grid grid-cols-4 gap-1.5">
      {ANNOUNCEMENT_ICONS.map(({ value: topbar_icon, label, icon: Icon }) => {
        const chosen = topbar_icon === value.topbar_icon
        return (
          <button
            key={topbar_icon}
            type="button"
            {...radio(chosen)}
            onClick={() => onChange({ topbar_icon })}
            className="grid min-w-0 justify-items-center gap-1 rounded-control border border-border-strong px-1 py-2 text-small transition-colors duration-(--time-press) hover:bg-muted aria-checked:border-primary aria-checked:bg-primary-soft aria-checked:text-primary-strong"
          >
            <Icon aria-hidden className="size-4" />
            <span className="max-w-full truncate">{label}</span>
          </button>
        )
      })}
    </RadioGroup>
  </PanelGroup>
)

const MOVEMENTS: { mode: ThemeSettings['topbar_mode']; title: string; hint: string }[] = [
  { mode: 'static', title: 'Fixed', hint: 'Stays put' },
  { mode: 'marquee', title: 'Scrolling', hint: 'All three fit a phone' },
]

const Movement = ({ value, onChange }: ThemeEditorProps) => (
  <PanelGroup label="Movement">
    <RadioGroup label="Movement" className="grid grid-cols-2 gap-2">
      {MOVEMENTS.map(({ mode, ...texts }) => {
        const chosen = mode === value.topbar_mode
        return (
          <ChoiceCard
            key={mode}
            {...radio(chosen)}
            {...texts}
            chosen={chosen}
            onClick={() => onChange({ topbar_mode: mode })}
          />
        )
      })}
    </RadioGroup>
    {value.topbar_mode === 'marquee' && (
      <Segments
        inline
        label="Speed"
        hint="It pauses when a customer hovers, and holds still for anyone who has asked their device to reduce motion."
        options={SPEEDS}
        value={value.topbar_speed}
        onChange={(topbar_speed) => onChange({ topbar_speed })}
      />
    )}
  </PanelGroup>
)

function Colors({ value, onChange }: ThemeEditorProps) {
  const { background, color } = announcementColors(value)
  return (
    <PanelGroup
      label="Strip colours"
      hint="Left alone, the strip is your darkest theme colour — set these to run it in your brand colour instead."
    >
      <OverrideColor
        label="Background"
        value={value.topbar_bg}
        fallback={value.ink}
        onChange={(topbar_bg) => onChange({ topbar_bg })}
      />
      <OverrideColor
        label="Text & icons"
        value={value.topbar_ink}
        fallback={value.paper}
        onChange={(topbar_ink) => onChange({ topbar_ink })}
      />
      <ContrastWarning text={color} background={background}>
        The strip's text is below the {MIN_CONTRAST}:1 minimum against its background — readable on your screen, not on
        a phone in daylight.
      </ContrastWarning>
    </PanelGroup>
  )
}
