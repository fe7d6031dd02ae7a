import { withoutTill } from 'tests/counter'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'

const quantitiesIn = (screen: Awaited<ReturnType<typeof visit>>['screen']) =>
  screen
    .getByRole('region', { name: 'Cart' })
    .getByRole('listitem')
    .elements()
    .map((line) => line.querySelector('b')?.textContent)

test('codes scanned in a row are each sold once, whatever button was pressed last', async () => {
  const { screen } = await visit('/dashboard/pos', { before: withoutTill })
  await screen.getByRole('button', { name: 'Add', exact: true }).first().click()
  await userEvent.keyboard('sar-hsl{Enter}KAM-BLO{Enter}nothing{Enter}SAR-HSL{Enter}')
  await expect.element(screen.getByText('No exact product match — refine the search')).toBeVisible()
  await expect.poll(() => quantitiesIn(screen)).toEqual(['1', '2', '1'])
})

test('variants of several colours are picked together, and counted per colour', async () => {
  const { screen } = await visit('/dashboard/pos', { before: withoutTill })
  await userEvent.keyboard('Basic T-shirt{Enter}')
  const picker = screen.getByRole('dialog')
  await picker.getByRole('button', { name: /^L / }).click()
  await picker.getByRole('button', { name: 'Increase quantity' }).click()
  await picker.getByRole('button', { name: 'Blue' }).click()
  await picker.getByRole('button', { name: /^M / }).click()
  await expect.element(picker.getByRole('button', { name: 'Red 2' })).toBeVisible()
  await picker.getByRole('button', { name: 'Add to Order — 3 units · ৳1,350.00' }).click()
  await expect.element(picker).not.toBeInTheDocument()
  expect(quantitiesIn(screen)).toEqual(['2', '1'])
})

test('only the tiles in sight exist, and selling one far down leaves the place', async () => {
  const { screen } = await visit('/dashboard/pos', { before: withoutTill })
  const tiles = screen.getByRole('list', { name: 'Products' })
  const scroller = tiles.element().parentElement as HTMLElement
  const adds = tiles.getByRole('button', { name: 'Add', exact: true })
  await expect.element(adds.first()).toBeVisible()
  const first = tiles.getByRole('listitem').first().element().textContent
  await expect
    .poll(() => {
      scroller.scrollTop = scroller.scrollHeight
      return scroller.scrollHeight
    })
    .toBeGreaterThan(2000)
  await expect.element(tiles.getByText(first ?? '')).not.toBeInTheDocument()
  expect(tiles.getByRole('listitem').elements().length).toBeLessThan(40)
  const { top, bottom } = scroller.getBoundingClientRect()
  const inSight = (button: Element) =>
    button.getBoundingClientRect().top > top && button.getBoundingClientRect().bottom < bottom
  const place = scroller.scrollTop
  ;(adds.elements().find(inSight) as HTMLElement).click()
  await expect.poll(() => quantitiesIn(screen)).toEqual(['1'])
  expect(Math.abs(scroller.scrollTop - place)).toBeLessThan(50)

  // Its best match stands first.
  await screen.getByLabelText('Search or scan products').fill('a')
  await expect.poll(() => scroller.scrollTop).toBe(0)
})

test('products that could not be loaded are not "none", and load again', async () => {
  const { screen } = await visit('/dashboard/pos', {
    before: (platform) => {
      withoutTill(platform)
      platform.switches.fail({ on: 'GET /v1/sales/pos/products', status: 403 })
    },
  })
  await screen.getByRole('button', { name: 'Try again' }).click()
  await expect.element(screen.getByRole('button', { name: 'Add', exact: true }).first()).toBeVisible()
})
