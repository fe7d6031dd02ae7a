/*
 * Runs the location cascade in a real browser page, with window.fetch replaced by one of three
 * behaviours: a simulated platform, silence, or a server error. The open helper signs a user in,
 * sets the spy, renders the page and returns locators for the fields and for the current choice.
 * The tests then click through the levels and read the result from an output element, not from the
 * component's internals.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { createPlatform } from 'platform/platform'
import { useState } from 'react'
import { afterEach, expect, test, vi } from 'vitest'
import { render } from 'vitest-browser-react'
import type { Location } from '@/data/delivery/locations'
import { beginSession } from '@/lib/session'
import { LocationCascade } from './location-cascade'

// Gives window.fetch back, since open puts a new spy on it in each test.
afterEach(() => void vi.restoreAllMocks())

/**
 * Carries the ids and names of both levels above it, which is what lets the cascade draw three
 * fields without a list.
 */
const area: Location = {
  id: 9001,
  name: 'Block C',
  type: 'area',
  path: 'Block C, Mirpur, Dhaka',
  district: 'Dhaka',
  upazila: 'Mirpur',
  district_id: 9003,
  upazila_id: 9002,
}

/**
 * Holds the state that the cascade leaves to its owner. The output element has the role "status",
 * by which the tests find it, and shows type and path, as in "district Gazipur".
 */
function Page({ start, showArea }: { start: Location | null; showArea?: boolean }) {
  const [location, setLocation] = useState(start)
  return (
    <>
      <LocationCascade location={location} onChange={setLocation} showArea={showArea} />
      <output>{location ? `${location.type} ${location.path}` : 'none'}</output>
    </>
  )
}

/**
 * With 'none' the promise stays pending, so whatever shows then comes from the start value.
 * Session and spy must be in place before the render, because mounting already starts reads.
 */
async function open(start: Location | null, answer = 'platform', showArea = true) {
  const platform = createPlatform()
  beginSession(platform.world.signIn(platform.world.users.all()[0]))
  const fetch = vi.spyOn(window, 'fetch').mockImplementation((input, init) => {
    if (answer === 'none') return new Promise(() => {})
    return answer === 'failed'
      ? Promise.resolve(new Response('{}', { status: 500 }))
      : platform.fetch(new Request(input, init))
  })
  // A new client for each call keeps lists cached by one test out of the next. Without retries a
  // 500 becomes an error at once; React Query would otherwise try again with growing pauses while
  // the assertion waits.
  const screen = await render(
    <QueryClientProvider client={new QueryClient({ defaultOptions: { queries: { retry: false } } })}>
      <Page start={start} showArea={showArea} />
    </QueryClientProvider>,
  )
  // Exact, because a name otherwise matches as a part of a longer one too.
  const picker = (name: string) => screen.getByRole('combobox', { name, exact: true })
  return { screen, picker, chosen: screen.getByRole('status'), fetch }
}

test('a place is chosen level by level, and the warning leaves with the upazila', async () => {
  const { screen, picker, chosen } = await open(null)
  await expect.element(picker('Upazila')).toBeDisabled()
  await expect.element(picker('Area')).toHaveTextContent('Select an upazila first')
  await picker('District').click()
  await screen.getByPlaceholder('Search…').fill('gazi')
  await screen.getByRole('option', { name: 'Gazipur' }).click()
  await expect.element(chosen).toHaveTextContent('district Gazipur')
  await expect.element(screen.getByText(/No upazila selected/)).toBeVisible()
  await picker('Upazila').click()
  // Takes whichever upazila comes first, so the check below looks at the type and not at a name.
  await screen.getByRole('option').first().click()
  await expect.element(chosen).toHaveTextContent(/^upazila /)
  await expect.element(screen.getByText(/No upazila selected/)).not.toBeInTheDocument()
})

test('a stored area shows all levels before any list has come, and clearing falls back a level', async () => {
  const { screen, picker, chosen } = await open(area, 'none')
  await expect.element(picker('District')).toHaveTextContent('Dhaka')
  await expect.element(picker('Upazila')).toHaveTextContent('Mirpur')
  await expect.element(picker('Area')).toHaveTextContent('Block C')
  const clear = screen.getByRole('button', { name: 'Clear selection' })
  // The buttons stand in the order of the fields, and the test clears from the deepest up. A
  // cleared field loses its button, so after the area is gone index 1 is still the upazila.
  await clear.nth(2).click()
  await expect.element(chosen).toHaveTextContent('upazila Mirpur')
  await clear.nth(1).click()
  await expect.element(chosen).toHaveTextContent('district Dhaka')
  await clear.first().click()
  await expect.element(chosen).toHaveTextContent('none')
})

// The start value has an upazila, so its areas would be asked for if the level were shown.
test('without the area level, no areas are read', async () => {
  const { picker, fetch } = await open(area, 'none', false)
  await expect.element(picker('Upazila')).toHaveTextContent('Mirpur')
  await expect.element(picker('Area')).not.toBeInTheDocument()
  expect(fetch.mock.calls.filter(([address]) => String(address).includes('type=area'))).toEqual([])
})

test('a failed read says so', async () => {
  const { screen } = await open(null, 'failed')
  await expect.element(screen.getByText('Locations could not be loaded')).toBeVisible()
})
