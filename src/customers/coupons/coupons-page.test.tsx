/*
 * Drives the coupons page in a browser and compares what reaches the server. One test follows a
 * coupon from an empty form to its switching off; the other checks that saving without an edit
 * doesn't undo somebody else's change.
 */
import type { Platform } from 'platform/platform'
import { message } from 'tests/page'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import type { Coupon } from '@/data/customers/coupons'
import type { List } from '@/data/query'
import { get, put } from '@/lib/api'

const press = (name: string | RegExp) => page.getByRole('button', { name }).click()
/**
 * Leaves out the reads, so that only what was written is compared.
 */
const changes = ({ requests }: Platform) => requests.filter(({ call }) => /^(POST|PUT)/.test(call))

test('a coupon for free shipping is made, whatever its discount held, and switched off', async () => {
  const { platform } = await visit('/dashboard/coupons')
  await press('New coupon')
  await press('Submit')
  // Title, code and the two dates. The limit starts at 1 and so raises no message.
  await expect.poll(() => page.getByText('Required').elements().length).toBe(4)
  await page.getByLabelText('Title').fill('Puja')
  await press('Generate code')
  // The comma keeps October 1 from matching October 10 to 19. No time is picked, so the expected
  // 00:00 and 23:59 are the pickers' own.
  for (const [field, day] of [
    ['Start Date', /October 1,/],
    ['Expire Date', /October 9,/],
  ] as const) {
    await page.getByLabelText(field).click()
    await page.getByLabelText('Year').selectOptions('2026')
    await page.getByLabelText('Month', { exact: true }).selectOptions('October')
    await press(day)
    await press('Done')
  }
  // Typed while the type is still default, to prove that it doesn't reach the request once
  // shipping is free.
  await page.getByLabelText('Discount', { exact: true }).fill('12.5')
  await page.getByLabelText('Coupon Type').click()
  await page.getByRole('option', { name: 'Free shipping' }).click()
  await press('Submit')
  await message('Coupon created')

  await press('Edit Puja')
  await page.getByRole('switch', { name: 'Active' }).click()
  await press('Submit')
  await message('Coupon updated')
  const body = {
    title: 'Puja',
    code: expect.stringMatching(/^[0-9A-Z]{1,8}$/),
    coupon_type: 'free_shipping',
    discount_type: null,
    value: null,
    max_discount: null,
    min_order: 0,
    per_customer_limit: 1,
    starts_at: '2026-10-01T00:00',
    expires_at: '2026-10-09T23:59',
    is_active: true,
  }
  // An update sends the whole coupon again, here with nothing but the switch changed.
  expect(changes(platform)).toEqual([
    { call: 'POST /v1/marketing/coupons', body },
    { call: expect.stringContaining('PUT /v1/marketing/coupons/'), body: { ...body, is_active: false } },
  ])
})

test('a coupon saved untouched stays what it was', async () => {
  await visit('/dashboard/coupons')
  const read = async () => (await get<List<Coupon>>('/v1/marketing/coupons')).data
  await expect.element(page.getByText('EID200')).toBeVisible()
  // A colleague withdraws it while it stands on this screen.
  const gift = (await read()).find(({ code }) => code === 'EID200')
  await put(`/v1/marketing/coupons/${gift?.id}`, { is_active: false })
  // Read after the withdrawal, so the save must leave the coupon inactive although the list on
  // screen was loaded before.
  const before = await read()
  await press('Edit Eid gift')
  await expect.element(page.getByRole('switch', { name: 'Active' })).not.toBeChecked()
  await press('Submit')
  await message('Coupon updated')
  expect(await read()).toEqual(before)
})
