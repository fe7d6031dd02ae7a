import { expect, test } from 'vitest'
import type { SectionDocument, StorefrontSection } from '@/data/storefront/section-documents'
import {
  addableTypes,
  changeSettings,
  givenSections,
  moveSection,
  removeSections,
  toggleSection,
  unavailableSections,
  withGivenSections,
} from './section-document'

const documentOf = (...ids: string[]): SectionDocument => ({
  order: ids,
  sections: Object.fromEntries(ids.map((id) => [id, { id, type: id.replace(/-\d+$/, '') }])),
})
const ids = (sections: StorefrontSection[]) => sections.map(({ id }) => id)

test.each([
  ['a', 'c', 'bcad'],
  ['c', 'a', 'cabd'],
  ['b', 'b', 'abcd'],
])('%s takes the place of %s', (id, placeOf, order) => {
  expect(moveSection(documentOf('a', 'b', 'c', 'd'), id, placeOf).order.join('')).toBe(order)
})

test('an id without a record keeps its place', () => {
  const document = { ...documentOf('hero-1', 'rich-text-1'), order: ['hero-1', 'lost', 'rich-text-1'] }
  expect(moveSection(document, 'rich-text-1', 'hero-1').order).toEqual(['rich-text-1', 'hero-1', 'lost'])
  expect(removeSections(document, [document.sections['hero-1']])).toEqual({
    order: ['lost', 'rich-text-1'],
    sections: { 'rich-text-1': document.sections['rich-text-1'] },
  })
})

test('a page offers what it may still get, and names what it cannot draw', () => {
  const home = documentOf('hero-1', 'rich-text-1', 'product-grid-1', 'announcement-bar-1')
  expect(addableTypes(home, 'home').map(({ type }) => type)).toEqual([
    'collection-list',
    'featured-collection',
    'rich-text',
  ])
  expect(ids(unavailableSections(home, 'home'))).toEqual(['product-grid-1', 'announcement-bar-1'])
  expect(addableTypes(documentOf('page-content-1'), 'page')).toEqual([])
})

test('the sections that a page always has join the document together, in the places where they were shown', () => {
  const empty = documentOf()
  const [banner, grid] = givenSections(empty, 'collection')
  const hidden = toggleSection(withGivenSections(empty, 'collection'), grid)
  expect(hidden).toEqual({
    order: ['collection-banner', 'product-grid'],
    sections: { 'collection-banner': banner, 'product-grid': { ...grid, disabled: true } },
  })
  // Older documents hold a record without a place in the order.
  const details = { id: 'product-details', type: 'product-details', settings: { layout: 'gallery' } }
  const older = withGivenSections({ order: [], sections: { 'product-details': details } }, 'product')
  expect(changeSettings(older, details, { whatsapp_number: '017' })).toEqual({
    order: ['product-details'],
    sections: { 'product-details': { ...details, settings: { layout: 'gallery', whatsapp_number: '017' } } },
  })
})

test('a page with given sections keeps those of its own order first', () => {
  const list = documentOf('rich-text-1', 'product-grid-1', 'hero-1')
  expect(ids(givenSections(list, 'collection'))).toEqual(['rich-text-1', 'product-grid-1', 'collection-banner'])
})
