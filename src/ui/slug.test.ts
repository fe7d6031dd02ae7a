import { expect, test } from 'vitest'
import { slugify } from './slug'

test.each([
  ['  My  Store ', 'my-store'],
  ['a - b', 'a---b'],
  ['Tea & Co.', 'tea-&-co.'],
  ['রহিম\u00a0স্টোর', 'রহিম-স্টোর'],
  ['', ''],
])('"%s" gives the slug "%s"', (name, slug) => {
  expect(slugify(name)).toBe(slug)
})
