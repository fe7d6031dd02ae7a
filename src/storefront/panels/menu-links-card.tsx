import { Pencil } from 'lucide-react'
import { useState } from 'react'
import { MENU_LOCATIONS, type MenuLocation, useMenus } from '@/data/storefront/menus'
import { countOf } from '@/lib/count-of'
import { Badge } from '@/ui/base/badge'
import { Button } from '@/ui/base/button'
import { LoadFailed } from '@/ui/base/load-failed'
import { Switch } from '@/ui/base/switch'
import { SwitchField } from '@/ui/base/switch-field'
import { OnDemand } from '@/ui/overlay/on-demand'
import { PanelCard } from './panel-card'

const loadEditor = () => import('./menu-links-editor')

interface MenuLinksCardProps {
  location: MenuLocation
  enabled: boolean
  onEnabledChange: (enabled: boolean) => void
  /** Whether the links stand in the category sidebar, where the location offers that. */
  inSidebar?: boolean
  onInSidebarChange?: (inSidebar: boolean) => void
  /** The sidebar is on, and shows links. */
  sidebarReady?: boolean
}

/** The links of a menu. They are stored by themselves; whether they show is a theme setting. */
export function MenuLinksCard({
  location,
  enabled,
  onEnabledChange,
  inSidebar = false,
  onInSidebarChange,
  sidebarReady = false,
}: MenuLinksCardProps) {
  const [editing, setEditing] = useState(false)
  const menus = useMenus()
  const items = menus.data?.data.find((menu) => menu.location === location)?.items ?? []
  const { label } = MENU_LOCATIONS[location]
  const edit = `Edit ${label.toLowerCase()} links`

  const status = () => {
    if (!enabled) return 'Hidden — links are kept'
    if (!menus.data) return menus.isLoadingError ? '—' : 'Loading…'
    if (items.length === 0) return 'None yet — nothing shows'
    return `${countOf(items.length, 'link')} · saved separately`
  }
  return (
    <PanelCard
      title={`${label} links`}
      text={status()}
      actions={
        <>
          <Button variant="ghost" size="icon" disabled={!menus.data} aria-label={edit} onClick={() => setEditing(true)}>
            <Pencil aria-hidden />
          </Button>
          <Switch
            aria-label={`Show ${label.toLowerCase()} links`}
            checked={enabled}
            onCheckedChange={onEnabledChange}
          />
        </>
      }
    >
      {menus.isLoadingError && <LoadFailed form="notice" what="The links" read={menus} />}
      {onInSidebarChange && enabled && (
        <SwitchField
          label="Show them in the sidebar instead"
          hint={
            sidebarReady
              ? 'Moves these links into the category panel and clears the row under the header.'
              : 'Turn the category sidebar on, set to show menu links, to move them there.'
          }
          value={inSidebar}
          disabled={!sidebarReady}
          onChange={onInSidebarChange}
        />
      )}
      {items.length > 0 && (
        <ul className="flex flex-wrap gap-1.5">
          {items.map((item, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: two links may be the same
            <li key={index} className="max-w-full">
              <Badge
                variant="secondary"
                title={item.url ?? 'No link'}
                className={enabled ? undefined : 'border-dashed text-muted-text'}
              >
                {item.label}
              </Badge>
            </li>
          ))}
        </ul>
      )}
      <OnDemand load={loadEditor} open={editing} onOpenChange={setEditing} location={location} />
    </PanelCard>
  )
}
