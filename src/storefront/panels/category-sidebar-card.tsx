import { PanelLeft } from 'lucide-react'
import { TEMPLATE_LABELS } from '@/data/storefront/theme-vocabularies'
import { Field } from '@/ui/base/field'
import { Switch } from '@/ui/base/switch'
import { SwitchField } from '@/ui/base/switch-field'
import { OptionSelect } from '@/ui/picker/option-select'
import { OverrideColor } from '../editor/override-color'
import { PanelCard, PanelGroup } from './panel-card'
import type { ThemeEditorProps } from './theme-editor-props'

/** The panel of categories behind the storefront's menu button. Switched off, it keeps all that was set. */
export const CategorySidebarCard = ({ value, onChange }: ThemeEditorProps) => (
  <PanelCard
    icon={PanelLeft}
    title="Category sidebar"
    text="The menu button opens a panel of your categories."
    actions={
      <Switch
        aria-label="Category sidebar"
        checked={value.category_sidebar_enabled}
        onCheckedChange={(category_sidebar_enabled) => onChange({ category_sidebar_enabled })}
      />
    }
  >
    {value.category_sidebar_enabled && (
      <>
        <Field
          label="On desktop"
          hint="Pinned keeps it open beside the page and makes the page narrower. Phones always get the slide-out panel."
        >
          <OptionSelect
            options={TEMPLATE_LABELS.sidebarDesktop}
            value={value.category_sidebar_desktop}
            onChange={(category_sidebar_desktop) => onChange({ category_sidebar_desktop })}
          />
        </Field>
        <Field label="Show">
          <OptionSelect
            options={TEMPLATE_LABELS.sidebarShows}
            value={value.category_sidebar_shows}
            onChange={(category_sidebar_shows) => onChange({ category_sidebar_shows })}
          />
        </Field>
        <div className="grid grid-cols-2 gap-3">
          <Field label="Width">
            <OptionSelect
              options={TEMPLATE_LABELS.sidebarWidth}
              value={value.category_sidebar_width}
              onChange={(category_sidebar_width) => onChange({ category_sidebar_width })}
            />
          </Field>
          <Field label="Opens from">
            <OptionSelect
              options={TEMPLATE_LABELS.sidebarSide}
              value={value.category_sidebar_side}
              onChange={(category_sidebar_side) => onChange({ category_sidebar_side })}
            />
          </Field>
        </div>
        <PanelGroup label="Sidebar colours">
          <OverrideColor
            label="Background"
            hint="Fills the slide-out drawer and pinned sidebar."
            value={value.category_sidebar_bg}
            fallback={value.card}
            onChange={(category_sidebar_bg) => onChange({ category_sidebar_bg })}
          />
          <OverrideColor
            label="Text & icons"
            hint="Category names, icons, counts and dividers follow this."
            value={value.category_sidebar_ink}
            fallback={value.ink}
            onChange={(category_sidebar_ink) => onChange({ category_sidebar_ink })}
          />
        </PanelGroup>
        <SwitchField
          label="Product counts"
          hint="How many products sit in each category."
          value={value.category_sidebar_counts}
          onChange={(category_sidebar_counts) => onChange({ category_sidebar_counts })}
          className="border-t pt-4"
        />
        <SwitchField
          label="Category images"
          hint="A small thumbnail on each row. Categories without one show a plain dot."
          value={value.category_sidebar_images}
          onChange={(category_sidebar_images) => onChange({ category_sidebar_images })}
          className="border-t pt-4"
        />
      </>
    )}
  </PanelCard>
)
