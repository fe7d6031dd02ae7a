import { scanCodes, withoutTill } from 'tests/counter'
import { visit } from 'tests/visit'
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { get } from './api'
import { clearStoreId, getStoreId, getToken, isLeft, keepRights, setActiveStoreQuiet } from './session'

/** What this page hears when another tab has stored a value. */
function storeElsewhere(key: string, newValue: string | null) {
  const oldValue = localStorage.getItem(key)
  if (newValue === null) localStorage.removeItem(key)
  else localStorage.setItem(key, newValue)
  window.dispatchEvent(new StorageEvent('storage', { key, oldValue, newValue }))
}

const question = () => page.getByRole('alertdialog', { name: 'Discard changes?' })

// Links leave the settings without a question.
test.each([
  ['/dashboard/products/new', 'Product Name'],
  ['/dashboard/settings', 'Store title'],
])('on %s, signing out asks about unsaved work once, and whoever stays can still save', async (path, field) => {
  const { screen, loads } = await visit(path)
  await screen.getByRole('textbox', { name: field }).fill('Blue sari')
  const signOut = async () => {
    await screen.getByRole('button', { name: 'Account menu' }).click()
    await page.getByRole('menuitem', { name: 'Sign out' }).click()
  }
  await signOut()
  await question().getByRole('button', { name: 'Cancel' }).click()
  expect(getToken()).not.toBeNull()
  await signOut()
  await question().getByRole('button', { name: 'Discard' }).click()
  await expect.poll(() => loads.replace).toHaveBeenCalledExactlyOnceWith('/login')
  expect(getToken()).toBeNull()
})

const browserAsks = () => !window.dispatchEvent(new Event('beforeunload', { cancelable: true }))

test('another store is opened only once its user has given up what was typed, and the browser asks no more', async () => {
  const { screen, loads } = await visit('/dashboard/roles/create')
  await screen.getByLabelText('Role name').fill('Packer')
  expect(browserAsks()).toBe(false)
  const switchStore = async () => {
    await screen.getByRole('button', { name: 'Switch store' }).click()
    await page.getByRole('button', { name: 'Mitu Crafts' }).click()
  }
  await switchStore()
  await question().getByRole('button', { name: 'Cancel' }).click()
  expect(loads.reload).not.toHaveBeenCalled()
  await switchStore()
  await question().getByRole('button', { name: 'Discard' }).click()
  await expect.poll(() => loads.reload).toHaveBeenCalledOnce()
  expect(browserAsks()).toBe(false)
})

test('work outlasts its session: its user signs in elsewhere and saves it into the same store', async () => {
  const { screen, platform, loads } = await visit('/dashboard/suppliers')
  const { world } = platform
  await screen.getByRole('button', { name: 'New supplier' }).click()
  await page.getByLabelText('Name').fill('Rahim Textiles')
  world.sessions.clear()
  const save = page.getByRole('button', { name: 'Create supplier' })
  await save.click()
  await expect.element(page.getByText('Your session has ended. Sign in again in another tab').first()).toBeVisible()
  await save.click()
  expect(loads.load).toHaveBeenCalledExactlyOnceWith('/login')

  const [owner] = world.users.all()
  storeElsewhere('auth_token', world.signIn(owner))
  storeElsewhere('store_id', '2')
  expect(getToken()).toBeNull()
  // The other tab was closed before it knew whose session that is.
  await save.click()
  await expect.element(page.getByText('Supplier created')).toBeVisible()
  const suppliers = world.shops.get(1)?.table<{ id: number; name: string }>('suppliers')
  expect(suppliers?.first(({ name }) => name === 'Rahim Textiles')).toBeDefined()
  // Loaded again, this tab shows the same store.
  expect(isLeft()).toBe(false)
})

test('a cashier goes on selling in his store though another one is opened in the next tab', async () => {
  const { screen } = await visit('/dashboard/pos', { before: withoutTill })
  await expect.element(screen.getByLabelText('Search or scan products')).toBeVisible()
  await scanCodes('MUG-CER')
  await expect.element(screen.getByRole('button', { name: 'Checkout', exact: true })).toBeEnabled()
  storeElsewhere('store_id', '2')
  expect(getStoreId()).toBe('1')
})

test('nothing is sent in the name of somebody else who signed in elsewhere', async () => {
  const { screen, platform, loads } = await visit('/dashboard/brands')
  await expect.element(screen.getByRole('link', { name: 'Activity Log' })).toBeVisible()
  storeElsewhere('auth_token', null)
  storeElsewhere('store_id', null)
  expect(loads.reload).toHaveBeenCalledOnce()
  const other = platform.world.signIn(platform.world.users.all()[1])
  storeElsewhere('auth_token', other)
  storeElsewhere('user_id', '2')
  expect(loads.reload).toHaveBeenCalledTimes(2)
  await expect(get('/v1/catalog/products')).rejects.toThrow('Your session has ended')
  expect(localStorage.getItem('auth_token')).toBe(other)
})

test('who was removed from a store goes on in another one, or is told that there is none', async () => {
  const removed = await visit('/dashboard/brands', {
    before: () => {
      setActiveStoreQuiet('77')
      keepRights({ id: 77, role: 'cashier', permissions: [] })
    },
  })
  await expect.poll(() => removed.loads.load).toHaveBeenCalledExactlyOnceWith('/dashboard?removed=1')
  expect(localStorage.getItem('store_id')).toBeNull()

  const { screen, loads } = await visit('/dashboard', {
    before: ({ world }) => {
      clearStoreId()
      for (const shop of world.shops.values()) for (const { id } of shop.members.all()) shop.members.remove(id)
    },
  })
  await expect.element(screen.getByText('You belong to no store any more')).toBeVisible()
  await screen.getByRole('button', { name: 'Sign out' }).click()
  await expect.poll(() => loads.replace).toHaveBeenCalledWith('/login')
})

test('a cashier who is removed at the counter goes on in no other store’s', async () => {
  const { platform, screen, loads } = await visit('/dashboard/pos', {
    as: 'rafi.demo',
    before: (platform) => {
      withoutTill(platform)
      const [one, two] = platform.world.shops.values()
      const rafi = one.members.first(({ username }) => username === 'rafi.demo')
      if (rafi) two.members.add({ ...rafi, username: null })
    },
  })
  await expect.element(screen.getByLabelText('Search or scan products')).toBeVisible()
  await expect.poll(() => platform.requests.some(({ call }) => call === 'GET /v1/auth/me')).toBe(true)
  const [one] = platform.world.shops.values()
  const rafi = one.members.first(({ username }) => username === 'rafi.demo')
  one.members.change(rafi?.id ?? 0, { is_active: false })
  platform.world.publish({ shop_id: 1, name: 'permissions.updated', data: { user_id: rafi?.user_id ?? 0 } })
  await expect.poll(() => loads.load).toHaveBeenCalledExactlyOnceWith('/dashboard?removed=1')
})

test('who was removed from a store reads why he stands in another one', async () => {
  const { screen } = await visit('/dashboard?removed=1', { store: 2 })
  await expect.element(screen.getByRole('alert')).toHaveTextContent(/no longer belong .* This is Mitu Crafts\./)
})

test('a firewall on the way that lets nobody through takes nobody out of a store', async () => {
  const { screen, loads } = await visit('/dashboard/brands', {
    before: (platform) => {
      vi.spyOn(platform, 'fetch').mockImplementation(async () => new Response('<h1>Forbidden</h1>', { status: 403 }))
    },
  })
  await expect.element(screen.getByText('Your account could not be loaded')).toBeVisible()
  expect(loads.reload).not.toHaveBeenCalled()
  expect(localStorage.getItem('store_id')).not.toBeNull()
})
