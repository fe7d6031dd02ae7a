import { expect, test } from 'vitest'
import { layOver } from './lay-over'

const opened = {
  name: 'Polo',
  price: '850',
  street: 'House 9',
  city: 'Sylhet',
  labels: [1, 2, 3],
  rows: [
    { id: 43, name: 'M', price: '850' },
    { id: 44, name: 'L', price: '850' },
  ],
  links: [
    { label: 'All', url: '/products' },
    { label: 'About', url: '/about' },
  ],
}
type Values = typeof opened

const both = (theirs: Partial<Values>, mine: Partial<Values>) =>
  layOver({ ...opened, ...theirs }, opened, { ...opened, ...mine }, ['street', 'city'])

test('a change keeps what others have stored meanwhile', () => {
  expect(both({ price: '900', name: 'Shirt' }, { name: 'Polo shirt' })).toMatchObject({
    name: 'Polo shirt',
    price: '900',
  })
  expect(both({ street: 'Flat 2', city: 'Dhaka' }, { street: 'House 10' })).toMatchObject({
    street: 'House 10',
    city: 'Sylhet',
  })
  expect(both({ labels: [1, 3, 4] }, { labels: [5, 2, 3] }).labels).toEqual([5, 3, 4])
})

test.each([
  ['10', '7', '15', '12'],
  ['10', '7', '10', '7'],
  ['10', '2', '3', '0'],
  ['', '7', '15', '15'],
])('of a stock of %s that sales have brought to %s, somebody has made %s: it is %s', (start, sold, typed, result) => {
  const rows = (stock: string) => ({ rows: [{ id: 43, name: 'M', stock }] })
  expect(layOver(rows(sold), rows(start), rows(typed), [], ['stock'])).toEqual(rows(result))
})

test('rows are told apart by their ids, and without any by their content', () => {
  const [medium, large] = opened.rows
  const small = { id: 45, name: 'S', price: '800' }
  const mine = [{ ...medium, name: 'Medium' }, large, { name: 'XL', price: '900' }] as Values['rows']
  expect(both({ rows: [{ ...medium, price: '870' }, small] }, { rows: mine }).rows).toEqual([
    { id: 43, name: 'Medium', price: '870' },
    small,
    { name: 'XL', price: '900' },
  ])
  // Stored by a try of one's own whose answer got lost.
  const extra = { name: 'XL', price: '900' } as Values['rows'][0]
  const storedExtra = { id: 46, name: 'XL', price: '900' }
  expect(both({ rows: [...opened.rows, storedExtra] }, { rows: [...opened.rows, extra] }).rows).toEqual([
    ...opened.rows,
    storedExtra,
  ])
  const [all, about] = opened.links
  const sale = { label: 'Sale', url: '/sale' }
  expect(both({ links: [all, about, sale] }, { links: [{ ...all, label: 'Shop' }, about] }).links).toEqual([
    { label: 'Shop', url: '/products' },
    about,
    sale,
  ])
})

/** "All/a About/b" holds a link called "All" to "a", and one called "About" to "b". */
const links = (text: string) =>
  text
    .split(' ')
    .filter(Boolean)
    .map((link) => ({ label: link.split('/')[0], url: link.split('/')[1], opens: 'here' }))

test.each([
  ['both add one at the end', 'All/a', 'All/a Sale/s', 'All/a Eid/e', 'All/a Sale/s Eid/e'],
  [
    'both add one, each elsewhere',
    'All/a About/b',
    'Sale/s All/a About/b',
    'All/a Eid/e About/b',
    'Sale/s All/a Eid/e About/b',
  ],
  ['removed here, changed there', 'All/a About/b', 'All/a About/us', 'All/a', 'All/a'],
  ['removed there, changed here', 'All/a About/b', 'About/b', 'Shop/a About/b', 'About/b'],
  ['removed here, added there', 'All/a About/b', 'All/a About/b Sale/s', 'About/b', 'About/b Sale/s'],
  ['other ones changed', 'All/a About/b', 'All/a About/us', 'Shop/a About/b', 'Shop/a About/us'],
  ['other fields of one changed', 'All/a About/b', 'All/all About/b', 'Shop/a About/b', 'Shop/all About/b'],
  ['the same field changed', 'All/a About/b', 'Goods/a About/b', 'Shop/a About/b', 'Shop/a About/b'],
  [
    'moved here, changed and added there',
    'All/a About/b Eid/e',
    'All/a About/us Eid/e Sale/s',
    'Eid/e All/a About/b',
    'Eid/e All/a About/us Sale/s',
  ],
  ['changed here, moved there', 'All/a About/b Eid/e', 'Eid/e All/a About/b', 'All/a Us/b Eid/e', 'Eid/e All/a Us/b'],
  ['equal ones, one removed here', 'All/a All/a', 'All/a All/a Sale/s', 'All/a', 'All/a Sale/s'],
  ['replaced there, changed here', 'All/a About/b', 'All/a Sale/s', 'All/a Us/b', 'All/a Sale/s'],
])('a list without names, %s', (_, before, theirs, mine, result) => {
  const [now, start, own] = [theirs, before, mine].map((text) => ({ links: links(text) }))
  expect(layOver(now, start, own).links).toEqual(links(result))
})
