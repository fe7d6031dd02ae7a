import { PanelBottom } from 'lucide-react'
import { DEFAULT_WORDING, labelOf, TEMPLATE_LABELS } from '@/data/storefront/theme-vocabularies'
import { Card } from '@/ui/base/card'
import { Field } from '@/ui/base/field'
import { Textarea } from '@/ui/base/textarea'
import { OverrideColor } from '../editor/override-color'
import { BackgroundEditor } from '../panels/background-editor'
import { MenuLinksCard } from '../panels/menu-links-card'
import { PanelCard } from '../panels/panel-card'
import { PickerSheet } from '../panels/picker-sheet'
import { SocialLinksCard } from '../panels/social-links-card'
import { templateOptions } from '../panels/template-options'
import type { ThemeEditorProps } from '../panels/theme-editor-props'

const LAYOUTS = templateOptions(TEMPLATE_LABELS.footer)

export const FooterPanel = ({ value, onChange }: ThemeEditorProps) => (
  <>
    <PickerSheet
      title="Footer layout"
      description={labelOf(TEMPLATE_LABELS.footer, value.footer_template)}
      hint="Select a footer layout to apply to your storefront."
      icon={PanelBottom}
      value={value.footer_template}
      options={LAYOUTS}
      onChange={(footer_template) => onChange({ footer_template })}
    />
    <Card className="p-3">
      <Field label="About text" hint="Shown under your store name in both footer layouts.">
        <Textarea
          rows={3}
          maxLength={300}
          value={value.footer_text}
          placeholder={DEFAULT_WORDING[value.language].footer_text}
          onChange={(event) => onChange({ footer_text: event.target.value })}
        />
      </Field>
    </Card>
    <PanelCard title="Footer colours">
      <OverrideColor
        label="Text & icons"
        value={value.footer_ink}
        fallback={value.paper}
        onChange={(footer_ink) => onChange({ footer_ink })}
      />
    </PanelCard>
    <FooterBackground value={value} onChange={onChange} />
    <MenuLinksCard
      location="footer"
      enabled={value.footer_menu_enabled}
      onEnabledChange={(footer_menu_enabled) => onChange({ footer_menu_enabled })}
    />
    <SocialLinksCard links={value.social_links} onChange={onChange} />
    <PanelCard
      title="Copyright line"
      text={`Shows © ${new Date().getFullYear()} your store name on the left and “Powered by Marquelo” on the right. Always visible.`}
    />
    <p className="text-table text-pretty text-muted-text">Links save on their own — Publish applies everything else.</p>
  </>
)

const FOOTER_KEYS = {
  color: 'footer_bg',
  colorOpacity: 'footer_bg_color_opacity',
  image: 'footer_bg_image',
  imageOpacity: 'footer_bg_opacity',
} as const

const FooterBackground = ({ value, onChange }: ThemeEditorProps) => (
  <BackgroundEditor
    color={value.footer_bg}
    colorOpacity={value.footer_bg_color_opacity}
    colorFallback={value.ink}
    image={value.footer_bg_image}
    imageOpacity={value.footer_bg_opacity}
    imageHint="Optional. Sits on top of the background colour."
    aspect={3}
    onChange={(changes) =>
      onChange(
        Object.fromEntries(
          Object.entries(changes).map(([part, next]) => [FOOTER_KEYS[part as keyof typeof FOOTER_KEYS], next]),
        ),
      )
    }
  />
)
