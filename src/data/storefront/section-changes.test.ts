import { expect, test } from 'vitest'
import { applyChanges } from './section-changes'
import type { SectionDocument, SectionSettings } from './section-documents'

/** "a b2" holds the section a, and below it the section b in its second version. */
const page = (text: string): SectionDocument => {
  const sections = text
    .split(' ')
    .map((word) => ({ id: word[0], type: 'rich-text', settings: { title: word.slice(1) } }))
  return { order: sections.map(({ id }) => id), sections: Object.fromEntries(sections.map((one) => [one.id, one])) }
}

test.each([
  ['other sections changed', 'a b c', 'a1 b c', 'a b c2', 'a1 b c2'],
  ['the same one changed', 'a b', 'a1 b', 'a2 b', 'a1 b'],
  ['moved here, changed there', 'a b c', 'c a b', 'a b2 c', 'c a b2'],
  ['changed here, moved there', 'a b c', 'a b1 c', 'c a b', 'c a b1'],
  ['removed on both sides', 'a b c', 'b c', 'a b', 'b'],
  ['added on both sides', 'a', 'a b', 'a c', 'a b c'],
  ['added on both sides, empty here', 'a', 'a b', 'a b2', 'a b2'],
  ['changed here, removed there', 'a b', 'a1 b', 'b', 'b a1'],
])('%s', (_, from, to, now, result) => {
  expect(applyChanges({ from: page(from), to: page(to) }, page(now))).toEqual(page(result))
})

test('two people in one section keep what each of them has written', () => {
  const written = (settings: SectionSettings, disabled?: boolean): SectionDocument => ({
    order: ['a'],
    sections: { a: { id: 'a', type: 'rich-text', settings, disabled } },
  })
  const from = written({ title: 'Eid', eyebrow: 'New', text_color: '#111111' })
  const to = written({ title: 'Eid sale', eyebrow: 'New', text_color: undefined })
  const now = written({ title: 'Eid', eyebrow: 'Soon', text_color: '#111111', shadow: 'raised' }, true)
  expect(applyChanges({ from, to }, now)).toEqual(
    written({ title: 'Eid sale', eyebrow: 'Soon', shadow: 'raised' }, true),
  )
})
