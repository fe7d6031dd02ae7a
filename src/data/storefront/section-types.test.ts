import { expect, test } from 'vitest'
import { newSectionId, type SectionField, sectionType, showWhenSatisfied, typesForScope } from './section-types'

test.each([
  [['rich-text-1', 'rich-text-3'], 'rich-text-2'],
  [['hero'], 'rich-text-1'],
])('a text block beside %j is called %s', (taken, id) => {
  expect(newSectionId('rich-text', taken)).toBe(id)
})

test.each([
  ['home', ['hero', 'collection-list', 'featured-collection', 'rich-text']],
  ['collection', ['collection-banner', 'product-grid', 'rich-text']],
  ['product', ['product-details']],
  ['cart', ['checkout-settings']],
  ['page', ['page-content']],
] as const)('%s may hold %j', (scope, types) => {
  expect(typesForScope(scope).map(({ type }) => type)).toEqual(types)
})

const PICTURE = { id: 1, url: '/a.png' }

test.each([
  ['media_position', {}, false],
  ['media_position', { image: PICTURE }, true],
  ['media_position', { image: PICTURE, show_image: false }, false],
  ['media_position', { image: PICTURE, show_image: false, video_url: 'x' }, true],
  ['bg_color_opacity', { bg_color: '' }, false],
  ['bg_color_opacity', { bg_color: '#ffffffff' }, true],
  ['title', {}, true],
])('%s beside %j is offered: %s', (key, settings, offered) => {
  const field = sectionType('rich-text')?.fields.find((each) => each.key === key) as SectionField
  expect(showWhenSatisfied(field, settings)).toBe(offered)
})
