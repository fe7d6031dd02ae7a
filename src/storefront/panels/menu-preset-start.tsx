import { Sparkles } from 'lucide-react'
import { useState } from 'react'
import type { MenuLocation } from '@/data/storefront/menus'
import { usePages } from '@/data/storefront/pages'
import { Badge } from '@/ui/base/badge'
import { Button } from '@/ui/base/button'
import type { MenuLink } from './menu-link-row'
import { MENU_PRESETS, type MenuPreset, missingPages } from './menu-presets'
import { PickerSheet } from './picker-sheet'
import { Warning } from './warning'

interface MenuPresetStartProps {
  location: MenuLocation
  onUse: (links: MenuLink[]) => void
}

/** Ready sets of links for a menu that has none. */
export function MenuPresetStart({ location, onUse }: MenuPresetStartProps) {
  const [preset, setPreset] = useState(MENU_PRESETS[0])
  const pages = usePages().data?.data
  const missing = pages ? missingPages(preset.items, pages) : []
  return (
    <div className="grid gap-3">
      <PickerSheet
        title="Start from a preset"
        description={preset.items.map((item) => item.label).join(' · ')}
        hint="You can rename, reorder and remove any of these afterwards."
        icon={Sparkles}
        tone="success"
        value={preset.key}
        options={MENU_PRESETS.map((one) => ({
          value: one.key,
          label: one.label,
          note: one.suits === location ? `Suits the ${location}` : undefined,
          preview: <Links preset={one} />,
        }))}
        onChange={(key) => setPreset(MENU_PRESETS.find((one) => one.key === key) ?? preset)}
      />
      {missing.length > 0 && (
        <Warning>
          This set links to {missing.length === 1 ? 'a page' : 'pages'} you haven't written yet — {missing.join(', ')}.
          The links save fine, but they show a not-found page until you add them under Storefront → Pages.
        </Warning>
      )}
      <div className="grid justify-items-center gap-1">
        <Button variant="outline" className="w-full" onClick={() => onUse(preset.items)}>
          Use these {preset.items.length} links
        </Button>
        <p className="text-small text-muted-text">or add your own below</p>
      </div>
    </div>
  )
}

const Links = ({ preset }: { preset: MenuPreset }) => (
  <span className="grid gap-1.5">
    <span className="text-small text-muted-text">{preset.description}</span>
    <span className="flex flex-wrap gap-1">
      {preset.items.map((item) => (
        <Badge key={item.label} variant="secondary">
          {item.label}
        </Badge>
      ))}
    </span>
  </span>
)
