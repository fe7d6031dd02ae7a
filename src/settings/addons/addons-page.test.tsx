import { wallet } from 'platform/engines/billing/wallet'
import type { Platform } from 'platform/platform'
import { message, press } from 'tests/page'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'

const tile = (name: string) => page.getByRole('group', { name })
// Until the list has been read again, there is an "Uninstall".
const install = (name: string) => tile(name).getByRole('button', { name: 'Install', exact: true }).click()
const shopOf = ({ world }: Platform) => [...world.shops.values()][0]

test('a feature waits until the wallet can pay for it, and is paid once though the answer got lost', async () => {
  const { platform } = await visit('/dashboard/addons', {
    before: (platform) => {
      wallet(shopOf(platform)).balance = 9
    },
  })
  const pay = page.getByRole('button', { name: 'Pay ৳700.00 & install' })
  await install('Delivery automation')
  await message('Not enough balance — you need ৳691.00 more. Add funds and try again.')
  await expect.element(pay).toBeDisabled()
  await press('Cancel')

  wallet(shopOf(platform)).balance = 1500
  platform.switches.drop({ on: 'POST /v1/billing/addons/delivery_automation/install', at: 'answered' })
  await install('Delivery automation')
  await expect.element(page.getByRole('dialog')).toHaveTextContent('Wallet balance৳1,500.00')
  await pay.click()
  await message('Failed to install Delivery automation')
  await expect.element(page.getByRole('dialog')).not.toBeInTheDocument()
  await expect.element(tile('Delivery automation')).toHaveTextContent('Installed')
  await expect.element(page.getByRole('banner')).toHaveTextContent('৳800.00')

  await tile('Delivery automation').getByRole('button', { name: 'Uninstall' }).click()
  await page.getByRole('alertdialog').getByRole('button', { name: 'Uninstall' }).click()
  await install('Delivery automation')
  await pay.click()
  await message('Delivery automation installed')
  expect(wallet(shopOf(platform)).balance).toBe(100)
})

test('an uninstalled gateway comes back with its credentials', async () => {
  const { platform } = await visit('/dashboard/addons')
  await tile('bKash').getByRole('button', { name: 'Uninstall' }).click()
  await page.getByRole('alertdialog').getByRole('button', { name: 'Uninstall' }).click()
  await message('bKash uninstalled')
  await install('bKash')
  await press('Save changes')
  await expect.element(tile('bKash')).toHaveTextContent(/^bKashInstalled/)
  expect(platform.requests.filter(({ call }) => call === 'POST /v1/accounting/payment-methods')).toEqual([])
})

test('what could not be read is not offered a second time', async () => {
  await visit('/dashboard/addons', {
    before: ({ switches }) => switches.fail({ on: 'GET /v1/accounting/payment-methods', status: 422 }),
  })
  await message('Payment gateways could not be loaded')
  await expect.element(tile('Pathao')).toBeVisible()
  await expect.element(tile('bKash')).not.toBeInTheDocument()
  await press('Try again')
  await expect.element(tile('bKash')).toHaveTextContent('Installed')
})

test('who may connect couriers, but not spend the wallet, adds the ones and not the others', async () => {
  await visit('/dashboard/addons', { as: 'sumon@demo.test' })
  await install('Carrybee')
  await expect.element(page.getByRole('dialog')).toBeVisible()
  await press('Cancel')
  for (const name of ['Install', 'Uninstall']) {
    await expect.element(tile('Delivery automation').getByRole('button', { name })).not.toBeInTheDocument()
  }
})

test('who may not open the settings of a feature is not sent there', async () => {
  await visit('/dashboard/addons', { as: 'rafi.demo' })
  await expect.element(tile('AI assistant').getByRole('button', { name: 'Configure' })).toBeVisible()
  await expect.element(tile('Email').getByRole('button', { name: 'Configure' })).not.toBeInTheDocument()
  await expect.element(tile('Email')).toBeVisible()
})
