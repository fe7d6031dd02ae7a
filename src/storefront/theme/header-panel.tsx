import { PanelTop } from 'lucide-react'
import { sidebarTakesLinks } from '@/data/storefront/theme-settings'
import { labelOf, TEMPLATE_LABELS } from '@/data/storefront/theme-vocabularies'
import { Card } from '@/ui/base/card'
import { SwitchField } from '@/ui/base/switch-field'
import { OverrideColor } from '../editor/override-color'
import { AnnouncementCard } from '../panels/announcement-card'
import { CategorySidebarCard } from '../panels/category-sidebar-card'
import { MenuLinksCard } from '../panels/menu-links-card'
import { PanelCard } from '../panels/panel-card'
import { PickerSheet } from '../panels/picker-sheet'
import { templateOptions } from '../panels/template-options'
import type { ThemeEditorProps } from '../panels/theme-editor-props'

const LAYOUTS = templateOptions(TEMPLATE_LABELS.header)

export const HeaderPanel = ({ value, onChange }: ThemeEditorProps) => (
  <>
    <PickerSheet
      title="Header layout"
      description={labelOf(TEMPLATE_LABELS.header, value.header_template)}
      hint="Select a header layout to apply to your storefront."
      icon={PanelTop}
      value={value.header_template}
      options={LAYOUTS}
      onChange={(header_template) => onChange({ header_template })}
    />
    <AnnouncementCard value={value} onChange={onChange} />
    <Card className="p-3">
      <SwitchField
        label="Stick to the top"
        hint="Header stays visible as customers scroll."
        value={value.header_sticky}
        onChange={(header_sticky) => onChange({ header_sticky })}
      />
    </Card>
    <CategorySidebarCard value={value} onChange={onChange} />
    <PanelCard title="Header colours">
      <OverrideColor
        label="Background"
        value={value.header_bg}
        fallback={value.card}
        onChange={(header_bg) => onChange({ header_bg })}
      />
      <OverrideColor
        label="Text & icons"
        value={value.header_ink}
        fallback={value.ink}
        onChange={(header_ink) => onChange({ header_ink })}
      />
    </PanelCard>
    <MenuLinksCard
      location="header"
      enabled={value.header_menu_enabled}
      onEnabledChange={(header_menu_enabled) => onChange({ header_menu_enabled })}
      inSidebar={value.header_menu_in_sidebar}
      onInSidebarChange={(header_menu_in_sidebar) => onChange({ header_menu_in_sidebar })}
      sidebarReady={sidebarTakesLinks(value)}
    />
    <p className="text-table text-pretty text-muted-text">
      Your logo lives in Branding. Links save on their own — Publish applies everything else.
    </p>
  </>
)
