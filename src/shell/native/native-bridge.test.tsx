import { notify } from 'platform/engines/messages/notifications'
import { startPhone } from 'tests/phone'
import { visit } from 'tests/visit'
import { describe, expect, test, vi } from 'vitest'
import { navigate } from '@/lib/navigation'
import { pageOf } from './deep-link'

const nextFrame = () => new Promise(requestAnimationFrame)

const HOME = 'Nishat Fashion House'

/** The dashboard on a phone, with one page behind it to go back to. */
async function openApp(path = '/dashboard') {
  const phone = startPhone()
  const visited = await visit('/dashboard/orders', { phone: true })
  navigate(path)
  await expect.element(visited.screen.getByRole('main')).toBeVisible()
  await phone.started()
  return { phone, ...visited }
}

describe('the back button', () => {
  test('goes back one page', async () => {
    const { phone, address } = await openApp('/dashboard/products')
    phone.pressBack()
    await expect.poll(address).toBe('/dashboard/orders')
    expect(phone.App.exitApp).not.toHaveBeenCalled()
  })

  test.each([
    ['on the dashboard', '/dashboard', true],
    ['where there is nothing to go back to', '/dashboard/products', false],
  ])('leaves the app %s', async (_, path, canGoBack) => {
    const { phone, address } = await openApp(path)
    phone.pressBack(canGoBack)
    await expect.poll(() => phone.App.exitApp).toHaveBeenCalledOnce()
    expect(address()).toBe(path)
  })

  test('closes only what is open on top', async () => {
    const { phone, screen, address } = await openApp('/dashboard/products')
    await screen.getByRole('button', { name: 'Notifications' }).click()
    const panel = screen.getByRole('dialog', { name: 'Updates' })
    await expect.element(panel).toBeVisible()
    phone.pressBack()
    await expect.element(panel).not.toBeInTheDocument()
    expect(address()).toBe('/dashboard/products')
  })
})

test.each([
  ['https://shop.example/dashboard/orders/detail?id=12#top', '/dashboard/orders/detail?id=12'],
  ['marquelo://open/dashboard', '/dashboard'],
  ['https://shop.example//evil.example/dashboard', null],
  ['marquelo://open/\\evil.example', null],
  ['marquelo:dashboard', null],
  ['no address', null],
])('the link %s opens %s', (address, page) => expect(pageOf(address)).toBe(page))

test('links and pressed notifications open their page without a page load', async () => {
  const { phone, address, loads } = await openApp()
  phone.openLink('https://shop.example/dashboard/orders/detail?id=3')
  await expect.poll(address).toBe('/dashboard/orders/detail?id=3')
  phone.pressNotification({ reference_type: 'order', reference_id: '12' })
  phone.pressNotification({ reference_type: 'order' })
  await expect.poll(address).toBe('/dashboard/orders/detail?id=12')
  expect(loads.load).not.toHaveBeenCalled()
})

test('what the page prints goes to the phone, once, in its print layout', async () => {
  const { phone, screen } = await openApp()
  const events: string[] = []
  for (const name of ['beforeprint', 'afterprint']) {
    window.addEventListener(name, () => events.push(name), { once: true })
  }
  phone.Printer.printWebView.mockImplementation(() => void events.push('print'))
  window.print()
  window.print()
  await expect.poll(() => events).toEqual(['beforeprint', 'print', 'afterprint'])

  phone.Printer.printWebView.mockRejectedValue(new Error('no printer'))
  window.print()
  await expect.element(screen.getByText('Could not open the printer')).toBeVisible()
  expect(phone.Printer.printWebView).toHaveBeenCalledTimes(2)
})

test('back in the app, alerts arrive again and stale figures are read again', async () => {
  const { phone, screen, platform } = await openApp()
  await expect.element(screen.getByRole('heading', { name: HOME })).toBeVisible()
  const [shop] = platform.world.shops.values()
  const reads = () => platform.requests.filter(({ call }) => call === 'GET /v1/notifications').length

  phone.leave()
  await nextFrame()
  notify(shop, 'order.placed', 'New order ORD-1 for 100.00')
  const before = reads()
  phone.comeBack()
  await expect.poll(reads).toBeGreaterThan(before)
  await vi.waitFor(() => {
    notify(shop, 'order.placed', 'New order ORD-2 for 200.00')
    expect(document.body.textContent).toContain('New order ORD-2')
  }, 20_000)
  await expect.element(screen.getByText('New order ORD-1 for 100.00')).not.toBeInTheDocument()
})
