import { useQuery, useQueryClient } from '@tanstack/react-query'
import { changeRow } from '@/data/change-row'
import { differ } from '@/data/lay-over'
import { answerOrLook, failedOrLost } from '@/data/lost-answer'
import { type List, useChange } from '@/data/query'
import { findMade, type Unpromised } from '@/data/unpromised'
import { get, post, put } from '@/lib/api'
import { refuseScriptLinks } from './script-links'

const MENUS = ['storefront-menus']

export const MENU_LOCATIONS = {
  header: { label: 'Header', hint: 'Main navigation across the top of every page' },
  footer: { label: 'Footer', hint: 'Secondary links at the bottom of every page' },
}

export type MenuLocation = keyof typeof MENU_LOCATIONS

export interface MenuItem {
  label: string
  url: string | null
}

export interface StorefrontMenu {
  id: number
  location: MenuLocation
  items: MenuItem[]
}

const readMenus = () => get<List<StorefrontMenu>>('/v1/storefront/menus')

export const useMenus = () => useQuery({ queryKey: MENUS, queryFn: readMenus })

/** Replaces the links of a location, whose menu is made when it first gets some. */
export function useSaveMenu() {
  const cache = useQueryClient()
  const known = () => cache.getQueryData<List<StorefrontMenu>>(MENUS)?.data ?? []

  const create = async (location: MenuLocation, request_key: string) => {
    const name = MENU_LOCATIONS[location].label
    const answer = await post<Unpromised<StorefrontMenu>>('/v1/storefront/menus', { name, location, request_key })
    const menu = await findMade(answer, readMenus, (one) => one.location === location)
    if (!menu) throw new Error('The menu was made, but it could not be read.')
    // Should the links be refused, the next try finds this menu.
    cache.setQueryData<List<StorefrontMenu>>(MENUS, { data: [...known(), menu] })
    return menu
  }

  return useChange(
    async ({ location, items }: { location: MenuLocation; items: MenuItem[] }, request_key) => {
      refuseScriptLinks(items.map((item) => item.url))
      const { id } = known().find((menu) => menu.location === location) ?? (await create(location, request_key))
      await answerOrLook(put(`/v1/storefront/menus/${id}/items`, { items }), async () => {
        const menu = (await readMenus()).data.find((one) => one.id === id)
        return !differ(menu?.items, items) && null
      })
      changeRow(cache, MENUS, (menu: StorefrontMenu) => menu.id === id, { items })
    },
    [MENUS],
    {
      done: (_, { location }) => `${MENU_LOCATIONS[location].label} saved`,
      failed: failedOrLost('Failed to save links'),
    },
  )
}
