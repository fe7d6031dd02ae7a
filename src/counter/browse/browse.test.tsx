/*
 * These tests drive the whole counter page in a browser against a simulated platform, whose
 * switches can drop, delay or fail calls and whose log records them. Each opens the page afresh
 * through visit, acts as a cashier would, and then reads the cart, the tiles or the log. Because
 * reads and drawing lag behind the actions, checks that depend on them wait or poll.
 */
import { scanCodes, withoutTill } from 'tests/counter'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import type { PosProduct } from '@/data/counter/counter-products'
import { get, post } from '@/lib/api'

/**
 * Gives the text of the bold element in each cart line, in the order of the lines, so the numbers
 * are strings. It looks once and doesn't wait; where the cart may still change, wrap it in
 * expect.poll.
 */
const quantitiesIn = (screen: Awaited<ReturnType<typeof visit>>['screen']) =>
  screen
    .getByRole('region', { name: 'Cart' })
    .getByRole('listitem')
    .elements()
    .map((line) => line.querySelector('b')?.textContent)

test('codes scanned in a row are each sold once, whatever button was pressed last, and though the line breaks off', async () => {
  const { screen, platform } = await visit('/dashboard/pos', { before: withoutTill })
  // Puts a first line with 1 in the cart, and leaves this button as the last one pressed. Were a
  // scan to press it again, that 1 would grow.
  await screen.getByRole('button', { name: 'Add', exact: true }).first().click()
  platform.switches.drop({ on: 'GET /v1/sales/pos/products' })
  // With answers this slow, the later codes arrive while the earlier ones are still being looked
  // up.
  platform.switches.delay({ on: 'GET /v1/sales/pos/products', milliseconds: 800, times: 4 })
  // Case doesn't matter in a SKU, so the first and the last code are the same product and share a
  // line. With the button's own 1, that makes 1, 2 and 2.
  await scanCodes('sar-hsl', 'KAM-BLO', 'KAM-BLO', 'nothing', 'SAR-HSL')
  await expect.element(screen.getByText('No exact product match — refine the search')).toBeVisible()
  // One more code follows the unknown one, so the message can be up before the last product is in
  // the cart. Hence the poll.
  await expect.poll(() => quantitiesIn(screen)).toEqual(['1', '2', '2'])
})

test('after a press of a button a word goes into the search, and a blank presses the button again', async () => {
  const { screen } = await visit('/dashboard/pos', { before: withoutTill })
  await screen.getByRole('button', { name: 'Add', exact: true }).first().click()
  await screen.getByRole('button', { name: 'Increase quantity' }).first().click()
  await expect.element(screen.getByLabelText('Search or scan products')).toHaveFocus()
  // The count is 2 by now: one from Add, one from the increase. Each of the two blanks presses the
  // increase again, which gives 4, and neither ends up in the search text.
  await userEvent.keyboard('  lamp')
  await expect.element(screen.getByLabelText('Search or scan products')).toHaveValue('lamp')
  expect(quantitiesIn(screen)).toEqual(['4'])
})

test('variants of several colours are picked together, and counted per colour', async () => {
  const { screen } = await visit('/dashboard/pos', { before: withoutTill })
  await expect.element(screen.getByLabelText('Search or scan products')).toBeVisible()
  // Typed without a click into the field first, so the page itself must have put the focus there.
  await userEvent.keyboard('Basic T-shirt{Enter}')
  const picker = screen.getByRole('dialog')
  // The pattern wants a blank after the letter, because the button's name goes on after the size.
  await picker.getByRole('button', { name: /^L / }).click()
  await picker.getByRole('button', { name: 'Increase quantity' }).click()
  await picker.getByRole('button', { name: 'Blue' }).click()
  await picker.getByRole('button', { name: /^M / }).click()
  // Red keeps its 2 of size L while Blue is the colour on show, so changing colour must not clear
  // what was picked.
  await expect.element(picker.getByRole('button', { name: 'Red 2' })).toBeVisible()
  await picker.getByRole('button', { name: 'Add to Order — 3 units · ৳1,350.00' }).click()
  await expect.element(picker).not.toBeInTheDocument()
  // Each variant has a line of its own: 2 of the one, 1 of the other.
  expect(quantitiesIn(screen)).toEqual(['2', '1'])
})

test('a dealer gets the wholesale price of a variant, also once the cart was put aside', async () => {
  const { screen } = await visit('/dashboard/pos', { before: withoutTill })
  await screen.getByLabelText('Search or scan products').fill('Basic T-shirt')
  const tiles = screen.getByRole('list', { name: 'Products' }).getByRole('listitem')
  // Waits until the search has narrowed the grid to one tile; before that, the wholesale button
  // below could match several.
  await expect.poll(() => tiles.elements().length).toBe(1)
  await tiles.getByRole('button', { name: 'Wholesale pricing' }).click()
  await screen.getByRole('button', { name: 'Red / L', exact: true }).click()
  await screen.getByRole('button', { name: 'Add: 30+ units' }).click()
  await userEvent.keyboard('{Escape}')
  await screen.getByRole('button', { name: 'Hold order' }).click()
  await screen.getByRole('button', { name: /^Held orders/ }).click()
  await screen.getByRole('button', { name: 'Restore' }).first().click()
  // One more on top of the 30 makes 31, and 31 × 380 = 11,780. The total fits only if the restored
  // line still has its wholesale price.
  await screen.getByRole('list', { name: 'Lines' }).getByRole('button', { name: 'Increase quantity' }).click()
  await expect.element(screen.getByRole('status', { name: 'Total' })).toHaveTextContent('৳11,780.00')
})

test('only the tiles in sight exist, and selling one far down leaves the place', async () => {
  const { screen } = await visit('/dashboard/pos', { before: withoutTill })
  const tiles = screen.getByRole('list', { name: 'Products' })
  const adds = tiles.getByRole('button', { name: 'Add', exact: true })
  await expect.element(adds.first()).toBeVisible()
  // The list's parent is the element that scrolls. The list itself is as high as all its rows
  // together.
  const scroller = tiles.element().parentElement as HTMLElement
  // Read before scrolling, since the tile is taken out of the document once it is far away.
  const first = tiles.getByRole('listitem').first().element().textContent
  await expect
    .poll(() => {
      // Set again at each try: more products load near the end, which moves the end further down.
      scroller.scrollTop = scroller.scrollHeight
      return scroller.scrollHeight
    })
    .toBeGreaterThan(2000)
  await expect.element(tiles.getByText(first ?? '')).not.toBeInTheDocument()
  expect(tiles.getByRole('listitem').elements().length).toBeLessThan(40)
  const { top, bottom } = scroller.getBoundingClientRect()
  // Some rows are drawn just outside the window as well, so a button in the document need not be
  // visible. This takes only those wholly between the edges.
  const inSight = (button: Element) =>
    button.getBoundingClientRect().top > top && button.getBoundingClientRect().bottom < bottom
  // Clicked through the DOM, which doesn't scroll by itself; any shift measured afterwards comes
  // from the page.
  const place = scroller.scrollTop
  ;(adds.elements().find(inSight) as HTMLElement).click()
  await expect.poll(() => quantitiesIn(screen)).toEqual(['1'])
  expect(Math.abs(scroller.scrollTop - place)).toBeLessThan(50)

  // Its best match stands first.
  await screen.getByLabelText('Search or scan products').fill('a')
  await expect.poll(() => scroller.scrollTop).toBe(0)
})

test('what a colleague sells is soon gone from the shelves in sight, and only these are read again', async () => {
  const { screen, platform } = await visit('/dashboard/pos', { phone: true, before: withoutTill })
  const tiles = screen.getByRole('list', { name: 'Products' })
  await expect.element(tiles.getByRole('listitem').first()).toBeVisible()
  const scroller = tiles.element().parentElement as HTMLElement
  const { data } = await get<{ data: PosProduct[] }>('/v1/sales/pos/products?limit=500')
  // Takes the last such product, so that its tile lies well below the first page. A stock of null
  // or 0 is passed over, as there would be no number to count down, and so are variants, which
  // have stocks of their own.
  const sold = data.findLast(({ stock, variants }) => stock && variants.length === 0) as PosProduct
  const stock = () =>
    tiles
      .getByRole('listitem')
      .filter({ hasText: sold.name })
      .getByText(/in stock$/)
  await expect
    .poll(() => {
      scroller.scrollTop = scroller.scrollHeight
      // While the tile isn't drawn yet, query gives null instead of throwing, and the poll goes on
      // scrolling.
      return stock().query()?.textContent
    })
    .toBe(`${sold.stock} in stock`)
  // Emptied in place, so that only calls made after this point are judged below.
  platform.requests.length = 0
  // Sold through the API and not on the screen, so the page has to learn of it by itself.
  await post('/v1/sales/pos', {
    items: [{ product_id: sold.id, quantity: 1 }],
    payments: [{ method: 'Cash', amount: sold.price }],
  })
  await expect.element(stock()).toHaveTextContent(`${Number(sold.stock) - 1} in stock`)
  const pages = platform.requests.filter(({ call }) => call.startsWith('GET /v1/sales/pos/products'))
  // The page at offset 0 is out of sight up there, and must not be among those read again.
  expect(pages.map(({ call }) => call)).not.toContainEqual(expect.stringContaining('offset=0'))
})

test('products that could not be loaded are not "none", and load again', async () => {
  const { screen } = await visit('/dashboard/pos', {
    before: (platform) => {
      // This function takes the place of passing withoutTill directly, so it has to call it too.
      withoutTill(platform)
      platform.switches.fail({ on: 'GET /v1/sales/pos/products', status: 403 })
    },
  })
  await screen.getByRole('button', { name: 'Try again' }).click()
  await expect.element(screen.getByRole('button', { name: 'Add', exact: true }).first()).toBeVisible()
})
