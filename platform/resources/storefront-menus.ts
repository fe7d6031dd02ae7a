import { trail } from '../core/activity'
import { define } from '../core/module'
import { conflict, invalid } from '../core/refusal'
import { refuseScriptLinks } from '../core/script-links'
import { type MenuRecord, menus } from '../records/storefront'

function readItems(items: unknown): MenuRecord['items'] {
  if (!Array.isArray(items)) throw invalid('A menu needs its list of links.')
  return items.map(({ label, url }) => {
    const [text, address] = [String(label ?? '').trim(), String(url ?? '').trim()]
    if (!text) throw invalid('Every menu link needs a label.')
    refuseScriptLinks([address])
    return { label: text, url: address || null }
  })
}

const subject = ({ id, name }: MenuRecord) => ({ type: 'menu', id, label: name })

export default define({
  seed: (shop) => {
    menus(shop).add({
      name: 'Header',
      location: 'header',
      items: [
        { label: 'All products', url: '/products' },
        { label: 'About us', url: '/page/about-us' },
      ],
    })
    menus(shop).add({
      name: 'Footer',
      location: 'footer',
      items: [
        { label: 'About us', url: '/page/about-us' },
        { label: 'Facebook', url: 'https://facebook.com/nishatfashion' },
      ],
    })
  },
  routes: {
    'GET /v1/storefront/menus': ({ shop }) => ({ data: menus(shop).all() }),
    'POST /v1/storefront/menus': (call) => {
      const { name, location } = call.body
      if (!['header', 'footer'].includes(location)) throw invalid('A menu stands in the header or in the footer.')
      if (menus(call.shop).first((menu) => menu.location === location)) {
        throw conflict(`The ${location} already has a menu.`)
      }
      const menu = menus(call.shop).add({ name: String(name ?? '').trim() || location, location, items: [] })
      trail(call, 'created', subject(menu), {}, { name: menu.name })
      return { data: menu }
    },
    'PUT /v1/storefront/menus/{id}/items': (call) => {
      const menu = menus(call.shop).find(call.id)
      const items = readItems(call.body.items)
      trail(call, 'updated', subject(menu), { ...menu }, { items })
      return { data: menus(call.shop).change(menu.id, { items }) }
    },
  },
})
