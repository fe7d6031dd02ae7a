import type { Platform } from 'platform/platform'
import { settings } from 'platform/records/settings'
import { scanCodes } from 'tests/counter'
import { press } from 'tests/page'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page, userEvent } from 'vitest/browser'

const message = (text: string) => expect.element(page.getByText(text, { exact: true })).toBeVisible()

function withoutTill({ world }: Platform) {
  for (const shop of world.shops.values()) {
    Object.assign(settings(shop), { pos_require_open_register: false, tax_enabled: false })
  }
}

const openCounter = () => visit('/dashboard/pos', { before: withoutTill })
const heldBy = (name: string) => page.getByRole('listitem').filter({ hasText: name })

test('held carts are thrown away after a question, or come back while the cart is empty', async () => {
  await openCounter()
  await page.getByRole('button', { name: /^Held orders/ }).click()
  await heldBy('Guest customer').getByRole('button', { name: 'Discard' }).click()
  await page.getByRole('alertdialog').getByRole('button', { name: 'Discard' }).click()
  await message('Held order discarded')
  await expect.element(heldBy('Guest customer')).not.toBeInTheDocument()

  // This one was sent to its customer, who would find the link dead.
  await heldBy('Nusrat Jahan').getByRole('button', { name: 'Restore' }).click()
  await expect.element(page.getByRole('alertdialog').getByText(/^Its order link stops working/)).toBeVisible()
  await page.getByRole('alertdialog').getByRole('button', { name: 'Cancel' }).click()

  await heldBy('Rumana Haque').getByRole('button', { name: 'Restore' }).click()
  await expect.element(page.getByRole('heading', { name: 'Held orders' })).not.toBeInTheDocument()
  await page.getByRole('button', { name: /^Held orders/ }).click()
  await heldBy('Nusrat Jahan').getByRole('button', { name: 'Restore' }).click()
  await message('Hold or clear the current sale before resuming')
  await expect.element(heldBy('Nusrat Jahan')).toBeVisible()
})

test('what is scanned over a question waits for its answer, and joins the cart that this brings back', async () => {
  const { platform } = await openCounter()
  const lines = page.getByRole('list', { name: 'Lines' })
  await page.getByRole('button', { name: /^Held orders/ }).click()
  await heldBy('Nusrat Jahan').getByRole('button', { name: 'Restore' }).click()
  const question = page.getByRole('alertdialog')
  await expect.element(question).toBeVisible()
  await scanCodes('MUG-CER')
  await expect.poll(() => platform.requests.some(({ call }) => call.endsWith('q=MUG-CER'))).toBe(true)
  await expect.element(lines).not.toBeInTheDocument()
  await question.getByRole('button', { name: 'Restore' }).click()
  await expect.element(lines.getByText('Ceramic mug')).toBeVisible()
  expect(lines.getByRole('listitem').length).toBeGreaterThan(1)
})

test('held carts that could not be read are no empty list', async () => {
  const { platform } = await visit('/dashboard/pos', {
    before: (platform) => {
      withoutTill(platform)
      platform.switches.fail({ on: 'GET /v1/sales/pos/held', times: 9 })
    },
  })
  await page.getByRole('button', { name: /^Held orders/ }).click()
  await message('Held orders could not be loaded')
  platform.switches.clear()
  await press('Try again')
  await expect.element(heldBy('Rumana Haque')).toBeVisible()
})

test('what a customer still owes can be paid by a link, of which there is one', async () => {
  const { platform } = await openCounter()
  await page.getByLabelText('Search or scan products').fill('MUG-CER')
  await userEvent.keyboard('{Enter}')
  await press('Checkout')
  await page.getByLabelText('Paying now').fill('20')
  await press('Place order')
  await message('Sale complete')
  const link = page.getByRole('button', { name: 'Payment link' })
  const letGo = platform.switches.hold({ on: 'POST /v1/accounting/payment-links' })
  await link.click()
  await expect.element(link).toBeDisabled()
  letGo()
  await expect.element(page.getByRole('button', { name: 'Copy link' })).toBeVisible()
  const made = platform.requests.filter(({ call }) => call === 'POST /v1/accounting/payment-links')
  expect(made).toMatchObject([{ body: { payable_type: 'order', amount: 200 } }])
})
