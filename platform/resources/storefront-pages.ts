import type { StorefrontPage } from '@/data/storefront/pages'
import { trail } from '../core/activity'
import { cleanHtml } from '../core/clean-html'
import { define } from '../core/module'
import { paged } from '../core/query'
import { wrongField } from '../core/refusal'
import { toSlug, unused } from '../core/slug'
import { pages } from '../records/storefront'

const clean = (content: unknown) => (typeof content === 'string' ? cleanHtml(content, { page: true }) : null)

/** What a form sends; an update may leave members out. */
function read(body: Record<string, unknown>): Partial<StorefrontPage> {
  const title = body.title === undefined ? undefined : String(body.title ?? '').trim()
  if (title === '') throw wrongField('title', 'Type a title.')
  return {
    title,
    content: body.content === undefined ? undefined : clean(body.content),
    is_published: body.is_published === undefined ? undefined : body.is_published === true,
  }
}

const subject = ({ id, title }: StorefrontPage) => ({ type: 'page', id, label: title })

export default define({
  seed: (shop) => {
    pages(shop).add({
      title: 'About us',
      slug: 'about-us',
      content: '<p>We began with <b>twelve sarees</b> and a stall in Mirpur. Today we send to all 64 districts.</p>',
      is_published: true,
    })
    pages(shop).add({
      title: 'Return policy',
      slug: 'return-policy',
      content: '<p>Bring it back within seven days:</p><ul><li>unworn</li><li>with its label</li></ul>',
      is_published: false,
    })
  },
  routes: {
    'GET /v1/storefront/pages': ({ shop, query }) => paged(pages(shop).newest(), query),
    'POST /v1/storefront/pages': (call) => {
      const { title = '', content = null, is_published = false } = read({ title: '', ...call.body })
      const slug = unused(
        toSlug(title) || 'page',
        (text) => pages(call.shop).first((one) => one.slug === text) !== undefined,
      )
      const page = pages(call.shop).add({ title, slug, content, is_published })
      trail(call, 'created', subject(page), {}, page)
      return { data: page }
    },
    'PUT /v1/storefront/pages/{id}': (call) => {
      const page = pages(call.shop).find(call.id)
      const values = read(call.body)
      trail(call, 'updated', subject(page), { ...page }, values)
      return { data: pages(call.shop).change(page.id, values) }
    },
    'DELETE /v1/storefront/pages/{id}': (call) => {
      const page = pages(call.shop).find(call.id)
      pages(call.shop).remove(page.id)
      trail(call, 'deleted', subject(page))
    },
  },
})
