import { onlineManager } from '@tanstack/react-query'
import { roles } from 'platform/core/rights'
import { notify } from 'platform/engines/messages/notifications'
import { settings } from 'platform/records/settings'
import { findOrder } from 'tests/orders'
import { visit } from 'tests/visit'
import { expect, onTestFinished, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { navigate } from '@/lib/navigation'
import { endSession, getStoreId } from '@/lib/session'

const mainNav = () => page.getByRole('navigation', { name: 'Main' })

test('a visitor without a session is led to the sign-in page', async () => {
  const { address } = await visit('/dashboard/orders', { as: null })
  await expect.poll(address).toBe('/login')
})

test('an employee sees what his role allows, and a change of rights at once', async () => {
  const { platform } = await visit('/dashboard', { as: 'rafi.demo' })
  await expect.element(mainNav().getByRole('link', { name: 'POS' })).toBeVisible()
  await expect.element(mainNav().getByRole('link', { name: 'Activity Log' })).not.toBeInTheDocument()

  const [shop] = platform.world.shops.values()
  const role = roles(shop).first((one) => one.key === 'cashier')
  role?.permissions.push('activity.logs.view')
  const tell = (name: string) =>
    platform.world.publish({ shop_id: shop.id, name: name as 'permissions.updated', data: { user_id: null } })
  tell('permissions.updated')
  await expect.element(mainNav().getByRole('link', { name: 'Activity Log' })).toBeVisible()

  // What changed before the page was connected is read then.
  role?.permissions.pop()
  tell('pusher:subscription_succeeded')
  await expect.element(mainNav().getByRole('link', { name: 'Activity Log' })).not.toBeInTheDocument()
})

test('an order that came in while the line was down stands in the list once there is one again', async () => {
  const { platform } = await visit('/dashboard/orders')
  await expect.element(page.getByRole('link', { name: 'ORD-10486' })).toBeVisible()
  const [shop] = platform.world.shops.values()
  const join = () =>
    platform.world.publish({
      shop_id: shop.id,
      name: 'pusher:subscription_succeeded' as 'permissions.updated',
      data: { user_id: null },
    })
  join()
  const { order } = findOrder(platform, 'ORD-10486')
  order.order_number = 'ORD-10999'
  join()
  await expect.element(page.getByRole('link', { name: 'ORD-10999' })).toBeVisible()
})

test('the sidebar opens the group of the page, and folds into a rail', async () => {
  const { screen } = await visit('/dashboard/inventory/lots')
  const lots = mainNav().getByRole('link', { name: 'Lots' })
  await expect.element(lots).toHaveAttribute('aria-current', 'page')
  await expect.element(lots).toBeInViewport()
  await expect.poll(() => document.title).toBe('Lots · Nishat Fashion House · Marquelo')

  await screen.getByRole('button', { name: 'Collapse sidebar' }).click()
  const orders = mainNav().getByTitle('Orders', { exact: true })
  await expect
    .poll(() => orders.elements().map((link) => link.getAttribute('href')))
    .toEqual(['/dashboard/orders', '/dashboard/settings/orders'])
})

test('who works by key gets past the menu, and stays where a row went away', async () => {
  const { screen } = await visit('/dashboard/customers')
  const bins = screen.getByRole('button', { name: /^Delete / })
  await expect.element(bins.nth(1)).toBeVisible()
  await userEvent.tab()
  await userEvent.keyboard('{Enter}')
  expect(document.activeElement?.tagName).toBe('MAIN')

  const next = bins.nth(1).element().closest('tr')
  ;(bins.first().element() as HTMLElement).focus()
  await userEvent.keyboard('{Enter}')
  await expect.element(page.getByRole('alertdialog')).toBeVisible()
  await userEvent.tab()
  await userEvent.keyboard('{Enter}')
  await expect.element(page.getByText('Customer deleted')).toBeVisible()
  await expect.poll(() => document.activeElement).toBe(next)
})

test('the chosen language and theme outlast a reload', async () => {
  const { screen } = await visit('/dashboard')
  await screen.getByRole('button', { name: 'Language' }).click()
  await page.getByRole('menuitem', { name: 'বাংলা' }).click()
  await expect.element(screen.getByTitle('Wallet balance — click to recharge')).toHaveTextContent('৳২,৩৪০.০০')
  await screen.getByRole('button', { name: 'Toggle dark mode' }).click()
  expect([localStorage.getItem('lang'), localStorage.getItem('theme')]).toEqual(['bn', 'dark'])
})

test('a device on which nobody has chosen a language takes the shop’s', async () => {
  const { screen } = await visit('/dashboard', {
    before: ({ world }) => Object.assign(settings([...world.shops.values()][0]), { language: 'bn' }),
  })
  await expect.element(screen.getByTitle('Wallet balance — click to recharge')).toHaveTextContent('৳২,৩৪০.০০')
  expect(localStorage.getItem('lang')).toBeNull()
})

test('another store starts the page again', async () => {
  const { screen, loads } = await visit('/dashboard')
  await screen.getByRole('button', { name: 'Switch store' }).click()
  await page.getByRole('button', { name: 'Mitu Crafts' }).click()
  expect(loads.reload).toHaveBeenCalled()
  expect(localStorage.getItem('store_id')).toBe('2')
  // Whoever stays for unsaved work still works in the store that this page shows.
  expect(getStoreId()).toBe('1')
})

test('a new store gets a free name and a plan', async () => {
  const { screen, platform, loads } = await visit('/dashboard')
  await screen.getByRole('button', { name: 'Switch store' }).click()
  await page.getByRole('button', { name: 'Create new store' }).click()
  await page.getByLabelText('Store name').fill('Demo')
  await expect.element(page.getByText('This address is already taken.')).toBeVisible()
  await expect.element(page.getByRole('button', { name: 'Next' })).toBeDisabled()
  await page.getByLabelText('Store name').fill('Demo Two')
  await expect.element(page.getByText('This store name/URL is available!')).toBeVisible()
  const checks = platform.requests.filter(({ call }) => call.includes('slug-availability'))
  expect(checks.map(({ call }) => call.split('=')[1])).toEqual(['demo', 'demo-two'])

  await page.getByRole('button', { name: 'Next' }).click()
  await page.getByRole('button', { name: /৳/ }).first().click()
  await page.getByRole('button', { name: 'Create store' }).click()
  await expect.poll(() => loads.reload.mock.calls.length + loads.load.mock.calls.length).toBe(1)
})

test('signing out ends the session and leaves nothing behind', async () => {
  const { screen, loads } = await visit('/dashboard')
  localStorage.setItem('quicksearch_recents:1', '[{}]')
  await screen.getByRole('button', { name: 'Account menu' }).click()
  await expect.element(page.getByRole('menuitem', { name: /Manage profile/ })).toHaveAttribute('aria-disabled', 'true')
  await page.getByRole('menuitem', { name: 'Sign out' }).click()
  await expect.poll(() => loads.replace).toHaveBeenCalledExactlyOnceWith('/login')
  expect(Object.keys(localStorage)).toEqual(['push_prompt_snoozed_at'])
})

test('until the platform says who this is, a page shows what he might do the last time', async () => {
  const rights = { role: 'accountant', permissions: ['purchasing.*'] }
  let letGo = () => {}
  const { screen } = await visit('/dashboard/suppliers', {
    as: 'rafi.demo',
    before: ({ switches }) => {
      localStorage.setItem('rights:1', JSON.stringify(rights))
      letGo = switches.hold({ on: 'GET /v1/auth/me' })
    },
  })
  const create = screen.getByRole('button', { name: 'New supplier' })
  await expect.element(create).toBeVisible()
  letGo()
  await expect.element(create).not.toBeInTheDocument()
  expect(JSON.parse(localStorage.getItem('rights:1') ?? '').role).toBe('cashier')
})

test('the phone has the whole navigation in its menu', async () => {
  const { screen, address } = await visit('/dashboard/orders/detail?id=1', { phone: true })
  const quick = screen.getByRole('navigation', { name: 'Quick' })
  await expect.element(quick.getByRole('link', { name: 'Orders' })).toHaveAttribute('aria-current', 'page')
  await screen.getByRole('button', { name: 'Menu' }).click()
  await page.getByRole('button', { name: 'Sales' }).click()
  await page.getByRole('button', { name: 'Back' }).click()
  await page.getByRole('button', { name: 'Catalog' }).click()
  await page.getByRole('button', { name: 'Brands' }).click()
  await expect.poll(address).toBe('/dashboard/brands')
  await expect.element(page.getByRole('dialog')).not.toBeInTheDocument()
})

test('pulling a phone page down reads everything again', async () => {
  const { screen, platform } = await visit('/dashboard/orders', { phone: true })
  await expect.element(screen.getByTitle('Wallet balance — click to recharge')).toBeVisible()
  const pull = async (distance: number, { on = screen.getByRole('main'), sideways = 0 } = {}) => {
    const pane = on.element()
    const touch = (type: string, clientX: number, clientY: number) => {
      const changedTouches = [new Touch({ identifier: 1, target: pane, clientX, clientY })]
      const touches = type === 'touchend' ? [] : changedTouches
      pane.dispatchEvent(new TouchEvent(type, { bubbles: true, touches, changedTouches }))
    }
    touch('touchstart', 100, 100)
    for (const part of [0.1, 1]) touch('touchmove', 100 + part * sideways, 100 + part * distance)
    touch('touchend', 100 + sideways, 100 + distance)
  }
  const reads = () => platform.requests.filter(({ call }) => call === 'GET /v1/billing/wallet').length
  await pull(100)
  expect(reads()).toBe(1)
  await screen.getByRole('button', { name: 'Filter' }).click()
  await pull(200, { on: page.getByRole('dialog') })
  expect(reads()).toBe(1)
  await userEvent.keyboard('{Escape}')
  await pull(200, { on: screen.getByRole('navigation', { name: 'Order status' }), sideways: -220 })
  expect(reads()).toBe(1)
  await pull(200)
  await expect.poll(reads).toBe(2)
})

test('above a phone’s keyboard the field that has the focus is in sight', async () => {
  const { screen } = await visit('/dashboard/settings', { phone: true })
  await expect.element(screen.getByLabelText('Store name')).toBeVisible()
  await page.viewport(390, 420)
  const fields = screen.getByRole('main').element().querySelectorAll<HTMLElement>('input[type=text], input:not([type])')
  expect(fields.length).toBeGreaterThan(3)
  for (const field of [...fields, ...[...fields].reverse()]) {
    field.focus()
    const { left, top, height } = field.getBoundingClientRect()
    expect(document.elementFromPoint(left + 20, top + height / 2)).toBe(field)
  }
})

test('without a connection a page says so, and loads by itself once there is one', async () => {
  onTestFinished(() => onlineManager.setOnline(true))
  const { screen, platform } = await visit('/dashboard/brands', {
    before: ({ switches }) => {
      onlineManager.setOnline(false)
      switches.drop({ times: 999 })
    },
  })
  await expect.element(screen.getByText('Brands could not be loaded')).toBeVisible()
  platform.switches.clear()
  onlineManager.setOnline(true)
  await expect.element(screen.getByRole('row').nth(1)).toBeVisible()
})

test('a read that hangs keeps nobody from the assistant, nor an odd report from the menu', async () => {
  const { screen } = await visit('/dashboard', {
    before: ({ switches }) => {
      switches.delay({ on: 'GET /v1/billing/wallet', milliseconds: 60_000 })
      const platformAnswers = vi.mocked(window.fetch)
      const answer = platformAnswers.getMockImplementation() as typeof window.fetch
      const reports = [null, { slug: 'odd' }, { slug: 'a', label: 'A', category: 'sales' }]
      platformAnswers.mockImplementation(async (input, init) =>
        String(input).endsWith('/v1/reports') ? Response.json({ data: reports }) : answer(input, init),
      )
    },
  })
  await mainNav().getByRole('button', { name: 'Reports' }).click()
  await expect.element(mainNav().getByRole('button', { name: 'Sales' }).last()).toBeVisible()
  await expect.element(screen.getByRole('button', { name: /assistant/i }).first()).toBeVisible()
})

test('a notification is heard, shown, and leads to its record', async () => {
  const { screen, platform, address } = await visit('/dashboard', {
    before: ({ world }) => {
      const [shop] = world.shops.values()
      const [, ...others] = shop.table<{ id: number; read_at: string | null }>('notifications').all()
      for (const one of others) one.read_at = shop.stamp()
    },
  })
  const bell = screen.getByRole('banner').getByRole('button', { name: 'Notifications' })
  await expect.element(bell).toHaveTextContent('1')
  const [shop] = platform.world.shops.values()
  notify(shop, 'order.placed', 'New order ORD-9 for 120.00', { type: 'order', id: 9 })
  await expect.element(page.getByText('New order ORD-9 for 120.00')).toBeVisible()
  await expect.element(bell).toHaveTextContent('2')

  await bell.click()
  await page.getByRole('link', { name: /New order ORD-9/ }).click()
  await expect.poll(address).toBe('/dashboard/orders/detail?id=9')
  await expect.element(bell).toHaveTextContent('1')
})

test('of a long inbox only what has been scrolled to is drawn', async () => {
  const { screen } = await visit('/dashboard', {
    before: ({ world }) => {
      const [shop] = world.shops.values()
      for (let id = 1; id <= 90; id++) notify(shop, 'order.placed', `New order ORD-${id}`, { type: 'order', id })
    },
  })
  await screen.getByRole('banner').getByRole('button', { name: 'Notifications' }).click()
  const rows = screen.getByRole('dialog').getByRole('link', { name: /ORD-/ })
  await expect.element(rows.first()).toBeVisible()
  expect(rows.elements()).toHaveLength(20)
  rows.last().element().scrollIntoView()
  await expect.element(rows.nth(69)).toBeInTheDocument()
})

test('an inbox that could not be read does not look empty', async () => {
  const { screen, platform } = await visit('/dashboard', {
    before: ({ switches }) => switches.fail({ on: 'GET /v1/notifications', status: 403, times: 9 }),
  })
  await screen.getByRole('banner').getByRole('button', { name: 'Notifications' }).click()
  await expect.element(page.getByText('Notifications could not be loaded')).toBeVisible()
  platform.switches.clear()
  await page.getByRole('button', { name: 'Try again' }).click()
  await page.getByRole('button', { name: 'Mark all read' }).click()
  await expect.element(page.getByRole('button', { name: 'Mark all read' })).not.toBeInTheDocument()
})

test('alerts are offered once a day, when the page has stood for a moment', async () => {
  const before = Date.now()
  await visit('/dashboard', { before: () => localStorage.removeItem('push_prompt_snoozed_at') })
  await expect.element(page.getByRole('dialog', { name: 'Never miss an order' })).toBeVisible()
  await userEvent.keyboard('{Enter}')
  await expect.element(page.getByRole('button', { name: 'Turn on notifications' })).toBeVisible()
  await userEvent.keyboard('{Escape}')
  await expect.element(page.getByRole('dialog')).not.toBeInTheDocument()
  expect(Number(localStorage.getItem('push_prompt_snoozed_at'))).toBeGreaterThanOrEqual(before)
})

test('what one tab does to the session starts the others again', async () => {
  const { loads } = await visit('/dashboard')
  const change = (key: string, oldValue: string | null) =>
    window.dispatchEvent(new StorageEvent('storage', { key, oldValue, newValue: '2' }))
  change('theme', 'dark')
  change('store_id', '1')
  expect(loads.reload).not.toHaveBeenCalled()
  change('auth_token', 'before')
  expect(loads.reload).toHaveBeenCalledOnce()
})

test('going back after signing out shows nothing of the shop', async () => {
  const { screen, platform, address } = await visit('/dashboard')
  await expect.element(mainNav().getByRole('link', { name: 'Activity Log' })).toBeVisible()
  endSession()
  navigate('/login')
  await expect.element(screen.getByRole('button', { name: 'Sign In' })).toBeVisible()
  const before = platform.requests.length
  history.back()
  await expect.poll(address).toBe('/login')
  expect(platform.requests).toHaveLength(before)
})

test('a menu without the user’s rights says why it is short', async () => {
  const { screen, platform } = await visit('/dashboard', {
    before: ({ switches }) => switches.fail({ on: 'GET /v1/auth/me', status: 404, times: 9 }),
  })
  await expect.element(screen.getByText('Your account could not be loaded')).toBeVisible()
  platform.switches.clear()
  await screen.getByRole('button', { name: 'Try again' }).click()
  await expect.element(mainNav().getByRole('link', { name: 'Activity Log' })).toBeVisible()
})
