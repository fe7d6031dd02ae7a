import { QueryClient } from '@tanstack/react-query'
import { RouterProvider } from '@tanstack/react-router'
import { createPlatform, type Platform } from 'platform/platform'
import { expect, onTestFinished, vi } from 'vitest'
import { page } from 'vitest/browser'
import { cleanup, render } from 'vitest-browser-react'
import { browser } from '@/lib/browser'
import { DEFAULT_LOCALE } from '@/lib/config'
import { history } from '@/lib/navigation'
import { disconnectEcho, websocket } from '@/lib/realtime'
import { beginSession, clearStoreId } from '@/lib/session'
import { createAppRouter } from '@/router'
import { applyFormatConfig } from '@/ui/format'
import { outdatedReads } from './outdated-reads'

interface VisitOptions {
  /** E-mail address or username of who is signed in; null for a visitor without a session. */
  as?: string | null
  /** Which of the user's stores is open, counted from 1: the demo shop, then the empty one. */
  store?: number
  /** The size of a phone. */
  phone?: boolean
  /** What must have happened on the platform before the page opens. */
  before?: (platform: Platform) => unknown
}

const realFetch = window.fetch
const realMount = QueryClient.prototype.mount

/** By hand, to find what relies on quick answers: VITE_SLOWEST_ANSWER=2000 npm run test:one -- src/orders */
const { VITE_SLOWEST_ANSWER: slowest = 0 } = import.meta.env

/** The platform's answer, each after another time of at most `slowest` milliseconds. */
const answerOf = (platform: Platform, request: Request) =>
  platform.fetch(request).finally(() => slowest && new Promise((go) => setTimeout(go, Math.random() * slowest)))

/** Lets a platform made for this test answer every call below "/api". */
function answerWith(platform: Platform) {
  const running = new Set<Promise<Response>>()
  vi.spyOn(window, 'fetch').mockImplementation((input, init) => {
    const request = new Request(input, init)
    if (!new URL(request.url).pathname.startsWith('/api/')) return realFetch(input, init)
    const answer = answerOf(platform, request)
    const end = () => running.delete(answer)
    answer.then(end, end)
    running.add(answer)
    // Given up, as a browser does it, though the platform goes on.
    const givenUp = new Promise<never>((_, reject) => {
      request.signal.addEventListener('abort', () => reject(request.signal.reason))
    })
    return Promise.race([answer, givenUp])
  })
  return running
}

/** Closes the page. What it still sends then, such as the cart of a till, must not reach the next test's platform. */
async function leave(running: Set<Promise<Response>>) {
  await cleanup()
  const tooLong = new Promise((resolve) => setTimeout(resolve, 2000, 'too long'))
  while (running.size > 0) {
    if ((await Promise.race([Promise.allSettled(running), tooLong])) === 'too long') return
    // An answer may lead to the next request.
    await new Promise((resolve) => setTimeout(resolve))
  }
}

/** Brings the platform's events to the page without a socket. */
function hearFrom(platform: Platform) {
  disconnectEcho()
  vi.spyOn(websocket, 'connect').mockImplementation(async () => {
    const joined = new Map<string, () => void>()
    return {
      join: (channel, hear) => {
        const stop = platform.world.onEvent(({ shop_id, name, data }) => {
          if (channel === `store.${shop_id}`) hear(name, data)
        })
        joined.set(channel, stop)
      },
      leave: (channel) => joined.get(channel)?.(),
      disconnect: () => {
        for (const stop of joined.values()) stop()
      },
    }
  })
}

function signIn(platform: Platform, name: string, store: number) {
  const { world } = platform
  const member = [...world.shops.values()].flatMap((shop) => shop.members.all()).find((one) => one.username === name)
  const user = world.users.first((one) => one.email === name || one.id === member?.user_id)
  if (!user) throw new Error(`Nobody here is called ${name}`)
  // Ends whatever the test before has left open, such as the assistant, which outlives its page.
  beginSession(world.signIn(user), world.shopsOf(user)[store - 1].id)
}

/** Opens an address of the real app, in this browser, with a freshly seeded platform answering inside the test. */
export async function visit(
  address: string,
  { as = 'owner@demo.test', store = 1, phone = false, before }: VisitOptions = {},
) {
  const platform = createPlatform()
  localStorage.clear()
  clearStoreId()
  // The offer of alerts comes by itself, and would lie over whatever a longer test does.
  localStorage.setItem('push_prompt_snoozed_at', String(Date.now()))
  document.documentElement.classList.remove('dark')
  applyFormatConfig({ locale: DEFAULT_LOCALE })
  const running = answerWith(platform)
  hearFrom(platform)
  if (as) signIn(platform, as, store)
  await before?.(platform)
  // Screens get no more of an answer than every server gives.
  platform.switches.isTerse = true

  // Full page loads would end the test: it watches them instead.
  const loads = {
    load: vi.spyOn(browser, 'load').mockReturnValue(),
    replace: vi.spyOn(browser, 'replace').mockReturnValue(),
    reload: vi.spyOn(browser, 'reload').mockReturnValue(),
    open: vi.spyOn(browser, 'open').mockReturnValue(null),
  }
  await page.viewport(phone ? 390 : 1280, phone ? 844 : 800)
  history.replace(address)
  let client: QueryClient | undefined
  vi.spyOn(QueryClient.prototype, 'mount').mockImplementation(function (this: QueryClient) {
    client = this
    return realMount.call(this)
  })
  const router = createAppRouter()
  await router.load()
  const screen = await render(<RouterProvider router={router} />)
  onTestFinished(async ({ task }) => {
    platform.switches.clear()
    const isBusy = () => running.size > 0 || Boolean(client?.isMutating() || client?.isFetching())
    const isLeft = [loads.load, loads.replace, loads.reload].some(({ mock }) => mock.calls.length > 0)
    try {
      if (client && !isLeft && task.result?.state !== 'fail')
        expect(await outdatedReads(client, isBusy), 'Some change has not named these reads').toEqual([])
    } finally {
      await leave(running)
      vi.restoreAllMocks()
    }
  })
  return { platform, screen, loads, address: () => window.location.pathname + window.location.search }
}
