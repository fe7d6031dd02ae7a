import type { MenuLocation } from '@/data/storefront/menus'
import { menus } from '../records/storefront'
import { addressOf, useVisit } from './visit'

export function MenuLinks({ location }: { location: MenuLocation }) {
  const visit = useVisit()
  const menu = menus(visit.shop).first((one) => one.location === location)
  return menu?.items.map((item) => (
    <a key={`${item.label} ${item.url}`} href={item.url ? addressOf(visit, item.url) : undefined}>
      {item.label}
    </a>
  ))
}
