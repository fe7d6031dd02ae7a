import { Plus } from 'lucide-react'
import { flushSync } from 'react-dom'
import { MENU_LOCATIONS, type MenuLocation, useMenus, useSaveMenu } from '@/data/storefront/menus'
import { toast } from '@/lib/toast'
import { Button } from '@/ui/base/button'
import { useRecordForm } from '@/ui/form/record-form'
import { FormSheet } from '@/ui/overlay/form-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { type MenuLink, MenuLinkRow } from './menu-link-row'
import { MenuPresetStart } from './menu-preset-start'
import { moved } from './moved'

/** Paths that every storefront has. */
const STORE_PATH_EXAMPLES = ['/', '/products', '/checkout']

/** Changes the links of a menu, and stores them at once. */
export default function MenuLinksEditor({ location, ...sheet }: OverlayProps & { location: MenuLocation }) {
  const { label, hint } = MENU_LOCATIONS[location]
  const save = useSaveMenu()
  const form = useRecordForm({
    open: sheet.open,
    read: useMenus(),
    start: (menus) => {
      const items = menus?.data.find((menu) => menu.location === location)?.items ?? []
      return { links: items.map((item): MenuLink => ({ label: item.label, url: item.url ?? '' })) }
    },
  })
  const { value: links, onChange } = form.value('links')

  const send = ({ links }: { links: MenuLink[] }) => {
    const unnamed = links.findIndex((link) => !link.label.trim())
    if (unnamed >= 0) {
      toast.error(`Link ${unnamed + 1} needs a label`)
      return false
    }
    const items = links.map((link) => ({ label: link.label.trim(), url: link.url.trim() || null }))
    return save.mutateAsync({ location, items })
  }
  return (
    <FormSheet
      {...sheet}
      title={`${label} links`}
      description={hint}
      what="The links"
      saveLabel="Save links"
      form={form}
      onSubmit={send}
    >
      {links.length === 0 && <MenuPresetStart location={location} onUse={onChange} />}
      {links.length > 0 && (
        <ol className="grid gap-3">
          {links.map((link, index) => (
            <MenuLinkRow
              // biome-ignore lint/suspicious/noArrayIndexKey: the fields hold no state of their own
              key={index}
              link={link}
              index={index}
              count={links.length}
              onChange={(changes) => onChange(links.map((one, at) => (at === index ? { ...one, ...changes } : one)))}
              onMove={(step) => onChange(moved(links, index, step))}
              onRemove={() => onChange(links.filter((_, at) => at !== index))}
            />
          ))}
        </ol>
      )}
      <Button
        variant="outline"
        className="justify-self-start"
        onClick={({ currentTarget }) => {
          flushSync(() => onChange([...links, { label: '', url: '' }]))
          currentTarget.previousElementSibling?.querySelector<HTMLElement>('li:last-child input')?.focus()
        }}
      >
        <Plus aria-hidden />
        Add link
      </Button>
      <p className="text-small text-pretty text-muted-text">
        Use a path for your own store — {STORE_PATH_EXAMPLES.join(', ')}, or <code>/page/your-page</code> for a custom
        page. A full <code>https://</code> address links off-site.
      </p>
    </FormSheet>
  )
}
