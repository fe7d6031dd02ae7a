/*
 * Builds the dashboard, starts one browser and runs the chosen measures one after another, each
 * printing its figures to the console. Limits are printed beside the figures and stop nothing.
 * Each measure serves built files on a port of its own; most get a signed-in page from `openShop`,
 * bring it to the wanted state at full speed and call `slowDown` just before the clock matters.
 * Where one sample would be shaky they repeat the act and report the middle time.
 */
import { gzipSync } from 'node:zlib'
import { type Browser, chromium, type Page } from 'playwright'
import { build, preview } from 'vite'
import type { ListTimes } from '../tests/bench/lists'
import buildAll from './build'
import { findChromium } from './chromium'

/** A cheap phone is about this much slower than the machine at hand. */
const SLOWDOWN = 4

/** Kilobytes of script and of letters. */
const VISITS = [
  { path: 'login', limit: 130, letters: 50 },
  { path: 'register', limit: 160, letters: 50 },
  { path: 'dashboard/orders', limit: 235, letters: 125 },
  { path: 'dashboard/pos', limit: 235, letters: 125 },
]

/**
 * The rate is a divisor: 4 makes the processor four times slower, and 1 gives the full speed back,
 * as `measureDialogs` needs between two of its steps.
 */
async function slowDown(page: Page, rate = SLOWDOWN) {
  const devtools = await page.context().newCDPSession(page)
  await devtools.send('Emulation.setCPUThrottlingRate', { rate })
}

/** What a first visit loads, and when it shows something. */
async function visit(browser: Browser, address: string, token: string | null) {
  // A new context starts with an empty cache and empty storage, so every visit counts as a first
  // one.
  const context = await browser.newContext()
  // Runs before the page's own scripts, so the dashboard finds the token as soon as it starts.
  if (token) await context.addInitScript((value) => localStorage.setItem('auth_token', value), token)
  const page = await context.newPage()
  await slowDown(page)
  const scripts: Promise<number>[] = []
  const letters: Promise<number>[] = []
  page.on('response', (response) => {
    // `body()` gives the unpacked script, so it is packed again here to get the gzipped size.
    // Fonts in woff2 are compressed in themselves and count as they are.
    if (response.url().endsWith('.js')) scripts.push(response.body().then((body) => gzipSync(body).length))
    if (response.url().endsWith('.woff2')) letters.push(response.body().then((body) => body.length))
  })
  await page.goto(address, { waitUntil: 'networkidle' })
  // The entry is missing until something is painted, and `waitForFunction` asks again until it
  // gets a value that isn't empty.
  const painted = await page.waitForFunction(() => performance.getEntriesByName('first-contentful-paint')[0]?.startTime)
  const paint = await painted.jsonValue()
  // What still comes could not be read once the page is closed.
  page.removeAllListeners('response')
  // Counts 1000 bytes to the kilobyte and rounds only the sum: 129,600 bytes become 130. An empty
  // list gives 0.
  const kilobytes = async (sizes: Promise<number>[]) =>
    Math.round((await Promise.all(sizes)).reduce((sum, size) => sum + size, 0) / 1000)
  // Has to come before the context is closed, because the bodies are still being read from the
  // browser.
  const weight = { script: await kilobytes(scripts), letters: await kilobytes(letters) }
  await context.close()
  return { ...weight, paint }
}

/** A phone's connection in a village: 1.6 Mbit/s, and 150 ms until anything answers. */
const SLOW_LINE = { offline: false, latency: 150, downloadThroughput: 1_600_000 / 8, uploadThroughput: 750_000 / 8 }
/**
 * Sets only the screen and touch. The slower processor and the slower line are switched on
 * separately.
 */
const PHONE = { viewport: { width: 390, height: 844 }, hasTouch: true }

/** When the order list's rows stand on a phone: at the first visit, and after a reload. */
async function measureSlowLine(browser: Browser, address: string, token: string) {
  const context = await browser.newContext(PHONE)
  await context.addInitScript((value) => localStorage.setItem('auth_token', value), token)
  const page = await context.newPage()
  await slowDown(page)
  const devtools = await context.newCDPSession(page)
  await devtools.send('Network.enable')
  // Throughput is given in bytes a second, hence the division by 8: 1,600,000 bits are 200,000
  // bytes.
  await devtools.send('Network.emulateNetworkConditions', SLOW_LINE)
  // The clock starts before the navigation, so connecting, loading and drawing are all in the
  // figure. It returns seconds as text with one decimal.
  const untilRowsStand = async (open: () => Promise<unknown>) => {
    const start = performance.now()
    await open()
    await page.getByText(/^ORD-/).first().waitFor()
    return ((performance.now() - start) / 1000).toFixed(1)
  }
  // With `commit` the call returns as soon as the new document begins to arrive, and the wait for
  // the first row decides the time. After a reload the old rows are gone by then and can't end the
  // wait too early.
  const first = await untilRowsStand(() => page.goto(`${address}dashboard/orders`, { waitUntil: 'commit' }))
  // Lets the first visit finish, so that the reload meets all that it left in the context's cache
  // and storage.
  await page.waitForLoadState('networkidle')
  const again = await untilRowsStand(() => page.reload({ waitUntil: 'commit' }))
  console.log(`Orders on a phone's slow line: rows after ${first} s (limit 4), after a reload ${again} s (limit 2)`)
  await context.close()
}

/** A call of the platform's API, as the demo shop's owner. */
async function call(address: string, token: string, path: string, body?: object) {
  const headers = { 'Content-Type': 'application/json', Authorization: `Bearer ${token}` }
  // Without a body `JSON.stringify` gives undefined, so a GET is sent with none.
  const options = { method: body ? 'POST' : 'GET', headers, body: JSON.stringify(body) }
  return (await fetch(`${address}api/v1/${path}`, options)).json()
}

/**
 * The counter is measured with a session open at the register, so this runs before its page is
 * visited.
 */
const openTill = (address: string, token: string) =>
  call(address, token, 'pos/sessions', { register_id: 1, opening_float: '0' })

/**
 * The token serves two ways: `call` sends it as a bearer header, and pages find it in their local
 * storage.
 */
async function signIn(address: string) {
  const answer = await fetch(`${address}api/v1/auth/login`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ identifier: 'owner@demo.test', password: 'demo1234' }),
  })
  return ((await answer.json()) as { token: string }).token
}

async function measureVisits(browser: Browser) {
  const server = await preview({ preview: { port: 4174 }, logLevel: 'warn' })
  const address = server.resolvedUrls?.local[0] ?? ''
  const token = await signIn(address)
  await openTill(address, token)
  for (const { path, limit, letters } of VISITS) {
    // The address ends in a slash and the paths begin without one. The token is given only to
    // dashboard pages; login and register are visited signed out.
    const found = await visit(browser, address + path, path.startsWith('dashboard') ? token : null)
    const size = `${found.script} kB of script, gzipped (limit ${limit}), and ${found.letters} kB of letters (limit ${letters})`
    console.log(`/${path}: ${size}, first paint after ${found.paint.toFixed(0)} ms`)
  }
  await measureSlowLine(browser, address, token)
  await server.close()
}

/** The built dashboard with the demo shop, and a page whose user is signed in. */
async function openShop(browser: Browser, port: number, device = {}) {
  const server = await preview({ preview: { port }, logLevel: 'warn' })
  const address = server.resolvedUrls?.local[0] ?? ''
  const token = await signIn(address)
  const context = await browser.newContext(device)
  // Runs at every navigation in this context, so the sign-in and a fresh snooze time are there
  // after each `goto`.
  await context.addInitScript((value) => {
    localStorage.setItem('auth_token', value)
    // The offer of alerts would lie over the page.
    localStorage.setItem('push_prompt_snoozed_at', String(Date.now()))
  }, token)
  /** A page that stays open goes on working, and slows what is measured next. */
  const close = () => Promise.all([context.close(), server.close()])
  return { address, token, page: await context.newPage(), close }
}

/** The middle one of several keystrokes, from the key until the page is laid out anew. */
async function timeKeystrokes(page: Page, selector: string, text: string) {
  const times: number[] = []
  // Types by growing prefixes: for "Blue shirt" the values are "B", "Bl", "Blu" and so on, one
  // sample for each.
  for (let length = 1; length <= text.length; length++) {
    // The clock runs inside the page, so the way between this program and the browser isn't
    // counted.
    const time = await page.evaluate(
      ([place, value]) => {
        const start = performance.now()
        const field = document.querySelector(place) as HTMLInputElement
        // Uses the prototype's setter, past any `value` property that a framework put on the
        // element itself to notice changes. Set through that one, the new value could look already
        // known and the event be ignored.
        Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')?.set?.call(field, value)
        // Handlers run before `dispatchEvent` returns, so their work is in the time; what they put
        // off until later is not. It has to bubble to reach listeners further up the page.
        field.dispatchEvent(new Event('input', { bubbles: true }))
        // Asking for a place makes the browser lay the page out.
        field.getBoundingClientRect()
        return performance.now() - start
      },
      [selector, text.slice(0, length)],
    )
    times.push(time)
  }
  // Sorts by number, since the default order compares text. Nine keystrokes give the fifth time;
  // with an even count it is the upper of the two middle ones, so ten give the sixth.
  return times.sort((one, other) => one - other)[times.length >> 1]
}

/** A thousand rows that wait to become customers. */
async function measureGrid(browser: Browser) {
  const { address, page, close } = await openShop(browser, 4176)
  await page.goto(`${address}dashboard/customers/bulk`)
  await page.getByLabel('First name').first().waitFor()
  await slowDown(page)
  await page.evaluate(() => {
    // Built in the page as a spreadsheet would copy it, with tabs between cells and line breaks
    // between rows. An event made by script inserts no text by itself, so the rows get in only
    // through the page's own paste handler.
    const clipboardData = new DataTransfer()
    // The two tabs in a row leave the email empty. The phone numbers all differ: row 0 gets
    // 01710000000, row 999 gets 01710000999.
    const rows = Array.from({ length: 1000 }, (_, index) => `Karim ${index}\tHossain\t\t017${10_000_000 + index}`)
    clipboardData.setData('text/plain', ['First name\tLast name\tEmail\tPhone', ...rows].join('\n'))
    const paste = new ClipboardEvent('paste', { clipboardData, bubbles: true, cancelable: true })
    document.querySelector('main input')?.dispatchEvent(paste)
  })
  // The number in this label shows that all rows were taken in and the heading wasn't counted as a
  // customer.
  await page.getByText('Create 1000 customers').waitFor()
  const keystroke = await timeKeystrokes(page, 'main input', 'Md. Karim')
  console.log(`A grid of 1000 rows: a keystroke in one of them takes ${keystroke.toFixed(0)} ms of the frame's 16`)
  await close()
}

/** A shirt in ten colours and ten sizes. */
async function makeHundredVariants(address: string, token: string) {
  const steps = Array.from({ length: 10 }, (_, index) => index + 1)
  // Colours outside, sizes inside: the list runs from "Colour 1 / 1" to "Colour 10 / 10", and
  // `timeOpening` takes that last one as the sign that the form is whole.
  const variants = steps.flatMap((color) =>
    steps.map((size) => ({
      name: `Colour ${color} / ${size}`,
      attributes: { Color: `Colour ${color}`, Size: String(size) },
      sku: `BENCH-${color}-${size}`,
      price: 450,
      stock: 12,
    })),
  )
  const shirt = { name: 'Bench shirt', price: 450, product_type: 'variable', variants }
  return ((await call(address, token, 'catalog/products', shirt)) as { data: { id: number } }).data.id
}

/** When the form stands, and when it is whole, from the moment at which it is asked for. */
const timeOpening = (page: Page, form: string) =>
  page.evaluate(async (href) => {
    const start = performance.now()
    const times: number[] = []
    // `pushState` raises no event, so `popstate` is sent by hand to tell the router. The page
    // moves without being loaded anew, which keeps the start of the dashboard out of the time.
    window.history.pushState({}, '', href)
    window.dispatchEvent(new PopStateEvent('popstate'))
    // Both times count from the same start, so the second includes the first.
    for (const selector of ['main form input', 'main [aria-label="Colour 10 / 10"]']) {
      while (!document.querySelector(selector)) await new Promise((resolve) => setTimeout(resolve))
      // A frame callback runs before the frame is painted, and the timer set within it fires
      // afterwards, so drawing is included.
      await new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)))
      times.push(performance.now() - start)
    }
    return times
  }, form)

async function measureProductForm(browser: Browser) {
  const { address, token, page, close } = await openShop(browser, 4177)
  const id = await makeHundredVariants(address, token)
  const form = `/dashboard/products/detail/edit?id=${id}`
  // Opens the form once at full speed, so that the browser has already fetched its code when the
  // timed openings begin.
  await page.goto(address + form.slice(1))
  await page.getByText('Generated Variations').waitFor()
  await slowDown(page)
  const openings: number[][] = []
  for (let count = 0; count < 5; count++) {
    // From a page at rest: what that one still loads is not the form's.
    await page.goto(`${address}dashboard/orders`)
    await page.getByText(/^ORD-/).first().waitFor()
    await page.waitForTimeout(4000)
    openings.push(await timeOpening(page, form))
  }
  // Sorts the five openings by their first time and takes the third. The second figure belongs to
  // that same opening and isn't a middle value of its own.
  const [opening, whole] = openings.sort(([one], [other]) => one - other)[2]
  // The page still shows the form from the last opening, and the keystrokes go there.
  const name = await timeKeystrokes(page, 'main input', 'Blue shirt')
  const price = await timeKeystrokes(page, 'main [role="group"] input[inputmode="decimal"]', '1250.50')
  console.log(
    `A product with 100 variants: opens in ${opening.toFixed(0)} ms (limit 500) and is whole after ${whole.toFixed(0)}, a keystroke takes ${name.toFixed(0)} ms in its name and ${price.toFixed(0)} ms in a price, of the frame's 16`,
  )
  await close()
}

/** However many products there are, the page holds a hundred at most. */
async function measureProductList(browser: Browser) {
  const { address, page, close } = await openShop(browser, 4178)
  await page.goto(`${address}dashboard/products`)
  await page.getByLabel(/^Rows/).click()
  await page.getByRole('option', { name: '100' }).click()
  const rows = page.getByRole('button', { name: /^Quick view/ })
  // Counts from zero, so this waits for the 51st row; a page of 50 rows or fewer doesn't satisfy
  // it.
  await rows.nth(50).waitFor()
  const count = await rows.count()
  await slowDown(page)
  const keystroke = await timeKeystrokes(page, 'main input[type="search"]', 'Panjabi')
  console.log(
    `The product list with ${count} rows: a keystroke in its search takes ${keystroke.toFixed(0)} ms of the frame's 16`,
  )
  await close()
}

/** A year of entries, as the log of the books answers a search. */
function findEntries(search: string) {
  // Thirty entries fall on a day, going back from now: entry 30 is one day old, and the last,
  // 9,999, about 333 days.
  const day = (index: number) => new Date(Date.now() - (index / 30) * 86_400_000).toISOString()
  // As 7919 shares no factor with 10,000, each number from 0 to 9,999 turns up in exactly one
  // note, in scattered order. An empty search keeps everything, while "Panjabi 777" keeps eleven
  // entries: 777 and 7770 to 7779.
  return Array.from({ length: 10_000 }, (_, index) => ({
    type: index % 3 ? 'income' : 'expense',
    id: index + 1,
    reference_number: index % 2 ? `ORD-${index}` : null,
    date: day(index).slice(0, 10),
    created_at: day(index),
    note: `Panjabi ${(index * 7919) % 10_000}`,
    category: { id: 1, name: 'Product Sales' },
    party: { id: index, name: `Karim ${index}` },
    ...{ total: '1250.00', paid: '1000.00', due: '250.00', status: 'partial', can_edit: true, can_delete: true },
    splits: [{ payment_method_id: 1, method_label: 'Cash', amount: '1000.00' }],
  })).filter(({ note }) => note.includes(search))
}

/** The log asks the server at every key. */
async function measureBooks(browser: Browser) {
  const { address, page, close } = await openShop(browser, 4179)
  // Set before the page opens, so the first, unfiltered load is answered here too. The entries are
  // made in this program and not in the page, but the time for that is part of the figure for the
  // rows.
  await page.route('**/v1/accounting/log*', (route) => {
    const search = new URL(route.request().url()).searchParams.get('search') ?? ''
    return route.fulfill({ json: { data: findEntries(search) } })
  })
  await page.goto(`${address}dashboard/accounting/cashbook`)
  await page.getByText('Panjabi 0', { exact: true }).waitFor()
  await slowDown(page)
  const search = 'main input[type="search"]'
  const keystroke = await timeKeystrokes(page, search, 'Panjabi')
  await page.locator(search).fill('Panjabi 777')
  // Starts once the field is filled, so it covers the request, the answer and the drawing, but not
  // the typing.
  const start = performance.now()
  await page.getByText('Panjabi 7770', { exact: true }).waitFor()
  const rows = performance.now() - start
  console.log(
    `The log of the books with 10,000 entries: a keystroke in its search takes ${keystroke.toFixed(0)} ms of the frame's 16, its rows stand after ${rows.toFixed(0)} ms (limit 1000)`,
  )
  await close()
}

/** The counter of a shop with 5000 products. */
async function openFullShelves(page: Page, address: string, token: string) {
  await openTill(address, token)
  // One real product serves as the mould for all 5000, so every field that the page expects is
  // there. Only the id and the SKU differ, which is why the same name then stands on the page many
  // times.
  const { data: found } = await call(address, token, 'sales/pos/products?q=MUG-CER')
  const shelf = Array.from({ length: 5000 }, (_, index) => ({
    ...found[0],
    id: 100_000 + index,
    sku: `BENCH-${index}`,
  }))
  // Catches only addresses where `limit=18` comes first after the question mark. Others, like the
  // lookup above, still reach the platform.
  await page.route(/pos\/products\?limit=18/, (route) => {
    // A missing offset becomes 0. Offset 36 gives products 36 to 53, and one past the end gives an
    // empty list.
    const offset = Number(new URL(route.request().url()).searchParams.get('offset'))
    return route.fulfill({ json: { data: shelf.slice(offset, offset + 18) } })
  })
  await page.goto(`${address}dashboard/pos`)
  await page.getByText('Ceramic mug').first().waitFor()
}

/** What the page's main thread does while `act` runs: milliseconds by kind of work, and how often it worked out styles. */
async function measureWork(page: Page, act: () => Promise<unknown>) {
  const devtools = await page.context().newCDPSession(page)
  await devtools.send('Performance.enable')
  const read = async () => {
    // These are running totals, so only the difference between two readings tells what `act`
    // caused.
    const { metrics } = await devtools.send('Performance.getMetrics')
    const of = (name: string) => metrics.find((metric) => metric.name === name)?.value ?? 0
    return { script: of('ScriptDuration'), all: of('TaskDuration'), styles: of('RecalcStyleCount') }
  }
  const before = await read()
  await act()
  const after = await read()
  await devtools.detach()
  // The browser gives durations in seconds, hence the 1000; the styles are a plain count.
  return {
    script: (after.script - before.script) * 1000,
    all: (after.all - before.all) * 1000,
    styles: after.styles - before.styles,
  }
}

/** The middle one of five openings, on a slower processor; the first of all pays for the code. */
async function measureOpening(page: Page, button: string, { rate = 6, limit = 50 } = {}) {
  await slowDown(page, rate)
  const times: { script: number; all: number }[] = []
  // Six rounds, because the first is dropped below and five remain to take the middle of.
  for (let count = 0; count < 6; count++) {
    times.push(
      await measureWork(page, () =>
        page.evaluate(async (place) => {
          document.querySelector<HTMLElement>(place)?.click()
          while (!document.querySelector('[role="dialog"]')) await new Promise(requestAnimationFrame)
          await new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)))
        }, button),
      ),
    )
    await page.keyboard.press('Escape')
    // The old dialog has to be gone, or the next round would find it at once and measure nothing.
    await page.getByRole('dialog').waitFor({ state: 'detached' })
  }
  const [, ...later] = times
  // Ordered by script time alone; the total is the one from that same opening.
  const { script, all } = later.sort((one, other) => one.script - other.script)[2]
  return `${script.toFixed(0)} ms of script (limit ${limit}), ${all.toFixed(0)} ms in all`
}

/** As many as a shop gets in one to three months. */
async function fillInbox(page: Page, address: string, token: string) {
  const { data: found } = await call(address, token, 'notifications')
  // Repeats the notifications found, in turn: with four of them, number 5 is a copy of the second.
  // New ids keep the copies apart.
  const data = Array.from({ length: 3000 }, (_, index) => ({ ...found[index % found.length], id: 100_000 + index }))
  // The pattern ends with the address, so only the list itself is replaced, not calls with a
  // longer path or a query.
  await page.route(/v1\/notifications$/, (route) => route.fulfill({ json: { data } }))
}

/** What a press and a page in view cost, where there is much on the page. */
async function measureDialogs(browser: Browser) {
  const { address, token, page, close } = await openShop(browser, 4181, PHONE)
  await fillInbox(page, address, token)
  await page.goto(`${address}dashboard/orders`)
  await page.getByText(/^ORD-/).first().waitFor()
  // The assistant arrives once the page has come to rest.
  await page.waitForTimeout(8000)
  // Nothing is slowed yet, so this is work at full speed. Over ten seconds, 200 ms in all make 20
  // ms a second.
  const { all, styles } = await measureWork(page, () => page.waitForTimeout(10_000))
  console.log(
    `The order list at rest: ${(all / 10).toFixed(0)} ms of work a second (limit 20), styles worked out ${(styles / 10).toFixed(0)} times (limit 5)`,
  )
  console.log(`A dialog on the order list: ${await measureOpening(page, 'main [aria-haspopup="dialog"]')}`)
  const bell = await measureOpening(page, 'button[title="Notifications"]', { rate: SLOWDOWN, limit: 100 })
  console.log(`The bell with 3000 notifications: ${bell}`)
  // Filling and scrolling go at full speed; `measureOpening` slows the page again by itself.
  await slowDown(page, 1)
  await openFullShelves(page, address, token)
  for (let screen = 0; screen < 70; screen++) {
    await page.evaluate(() => {
      const shelf = document.querySelector('[role="list"][aria-label="Products"]')?.parentElement
      shelf?.scrollBy(0, shelf.clientHeight)
    })
    // Gives the list time to fetch and draw the next products before it is scrolled on.
    await page.waitForTimeout(60)
  }
  const count = await page.evaluate(() => document.querySelectorAll('*').length)
  console.log(
    `A dialog at the counter, 70 screens of products down, among ${count} elements: ${await measureOpening(page, '[aria-label="Register & options"]')}`,
  )
  await close()
}

/** From the answer to a scanned code until its line stands in the cart. */
async function measureCounter(browser: Browser) {
  const { address, token, page, close } = await openShop(browser, 4180)
  await openFullShelves(page, address, token)
  await slowDown(page)
  const times: number[] = []
  for (let count = 1; count <= 15; count++) {
    // Not awaited here: the page must be listening before the code is typed, and the result is
    // collected at the end of the round.
    const answered = page.evaluate(
      async ([quantity, place]) => {
        const fetchReally = window.fetch
        const start = await new Promise<number>((resolve) => {
          window.fetch = async (...request) => {
            const answer = await fetchReally(...request)
            if (String(request[0]).includes('q=MUG-CER')) {
              // Reads a copy, so the body is left for the dashboard. The clock starts when all of
              // it has arrived but before the dashboard gets the answer, and the observer below is
              // in place by then.
              await answer.clone().text()
              resolve(performance.now())
            }
            return answer
          }
        })
        await new Promise<void>((resolve) =>
          new MutationObserver((_, cart) => {
            // Each round scans the same product once more, so round 3 waits until the line's
            // quantity reads "3".
            if (document.querySelector(place)?.textContent !== quantity) return
            cart.disconnect()
            resolve()
          }).observe(document.body, { subtree: true, childList: true, characterData: true }),
        )
        document.querySelector(place)?.getBoundingClientRect()
        // Puts the real function back, or each round would wrap the wrapper of the one before.
        window.fetch = fetchReally
        return performance.now() - start
      },
      [String(count), '[aria-label="Lines"] b'],
    )
    await page.getByLabel('Search or scan products').fill('MUG-CER')
    await page.keyboard.press('Enter')
    times.push(await answered)
  }
  // The eighth of fifteen sorted times.
  const middle = times.sort((one, other) => one - other)[7]
  console.log(
    `The counter with 5000 products: a scanned one is in the cart ${middle.toFixed(0)} ms after its answer, of the frame's 16`,
  )
  await close()
}

async function measureLists(browser: Browser) {
  const outDir = 'build/bench'
  // Builds the lists' own page into a separate folder, which the preview below must be given as
  // well.
  await build({ logLevel: 'warn', build: { outDir, rollupOptions: { input: 'tests/bench/index.html' } } })
  const server = await preview({ preview: { port: 4175 }, build: { outDir }, logLevel: 'warn' })
  const page = await browser.newPage()
  await slowDown(page)
  await page.goto(`${server.resolvedUrls?.local[0]}tests/bench/index.html`)
  const measure = (rows: number) =>
    page.evaluate(
      (count) => (window as unknown as { measure: (count: number) => Promise<ListTimes> }).measure(count),
      rows,
    )
  // The first drawing of a page pays for its code.
  await measure(20)
  // The same table small and large shows how far the times grow with the number of rows.
  for (const rows of [100, 5000]) {
    const times = await measure(rows)
    console.log(
      `A table of ${rows} rows: drawn in ${times.draw.toFixed(0)} ms, a keystroke in its search ${times.keystroke.toFixed(0)} ms`,
    )
  }
  await server.close()
}

/**
 * The keys are the names that can be given on the command line. Measures run in the order written
 * here, whatever the order of the names: `dialogs visits` still starts with the visits.
 */
const MEASURES = {
  visits: measureVisits,
  grid: measureGrid,
  form: measureProductForm,
  products: measureProductList,
  books: measureBooks,
  dialogs: measureDialogs,
  counter: measureCounter,
  lists: measureLists,
}

/**
 * What a first visit loads, and how fast pages draw and answer, on a processor slowed to a cheap phone's. Measures can be
 * named, as in `npm run bench -- visits dialogs`.
 */
export default async function bench(names: string[] = []) {
  // Comes first because the previews serve built files and not the sources.
  await buildAll()
  const browser = await chromium.launch({ executablePath: findChromium() })
  for (const [name, measure] of Object.entries(MEASURES)) {
    // No names means all measures. Each is awaited, so that two never compete for the processor.
    if (names.length === 0 || names.includes(name)) await measure(browser)
  }
  await browser.close()
}
