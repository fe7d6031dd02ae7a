import { messageLog } from 'platform/engines/messages/message-log'
import { paymentLinks } from 'platform/records/payment-links'
import { message, press } from 'tests/page'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'

test('what an order still owes is asked for by a link, to the cent, and by one message', async () => {
  const { platform } = await visit('/dashboard/orders/detail?id=190')
  await press('Payment link')
  const dialog = page.getByRole('dialog', { name: 'Order payment link' })
  const amount = dialog.getByLabelText('Amount')
  await expect.element(amount).toHaveValue('3020.00')
  await amount.fill('0')
  await press('Create link')
  await expect.element(page.getByText('Enter an amount greater than 0')).toBeVisible()
  await amount.fill('1250.5')
  await press('Create link')
  await expect.element(dialog.getByText('Amount: ৳1,250.50')).toBeVisible()
  const created = platform.requests.filter(({ call }) => call === 'POST /v1/accounting/payment-links')
  expect(created.map(({ body }) => body)).toEqual([expect.objectContaining({ payable_type: 'order', amount: 1250.5 })])

  // The wallet pays for each message.
  const [shop] = platform.world.shops.values()
  const link = paymentLinks(shop).all().at(-1)
  const sent = messageLog(shop).all().length
  platform.switches.drop({ on: `POST /v1/accounting/payment-links/${link?.id}/send`, at: 'answered' })
  await press('Send to customer')
  await message('Failed to send payment link')
  await press('Send to customer')
  await message('Payment link sent to customer')
  expect(messageLog(shop).all()).toHaveLength(sent + 1)
})
