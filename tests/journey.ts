import assert from 'node:assert/strict'
import { chromium, type Page } from 'playwright'
import { preview } from 'vite'
import { findChromium } from '../scripts/chromium'
import { playOldestBrowser } from './oldest-browser'

/** A merchant's walk through the built pages, served as a visitor gets them. */
const STEPS: [string, (page: Page, address: string) => Promise<unknown>][] = [
  [
    'a visitor is led to the sign-in page',
    async (page, address) => {
      await page.goto(`${address}dashboard/orders`)
      await page.waitForURL('**/login')
    },
  ],
  [
    'a wrong password is refused with a sentence',
    async (page) => {
      await page.getByRole('tab', { name: 'Email' }).click()
      await page.getByLabel('Email').fill('owner@demo.test')
      await page.getByLabel('Password').fill('not this one')
      await page.getByRole('button', { name: 'Sign In', exact: true }).click()
      await page.getByText('These details do not match our records.').waitFor()
    },
  ],
  [
    'the owner signs in and stands in the dashboard',
    async (page) => {
      await page.getByLabel('Password').fill('demo1234')
      await page.getByRole('button', { name: 'Sign In', exact: true }).click()
      await page.waitForURL('**/dashboard')
      await page.getByText('Nishat Fashion House').first().waitFor()
    },
  ],
  [
    'the session survives a reload of a deeper page',
    async (page, address) => {
      await page.goto(`${address}dashboard/orders`)
      await page.getByRole('heading', { name: 'Orders' }).waitFor()
    },
  ],
  [
    'a page names the scripts that its browser is to keep',
    async (page, address) => {
      const version = await page.locator('meta[name=version]').getAttribute('content')
      const files: string[] = await (await page.request.get(`${address}assets/files-${version}.json`)).json()
      assert(files.some((file) => file.includes('orders-page')))
    },
  ],
  [
    'parcel labels print alone, two on a page of the roll',
    async (page, address) => {
      // The offer of alerts comes by itself, and would lie over the list.
      await page.evaluate(() => localStorage.setItem('push_prompt_snoozed_at', String(Date.now())))
      await page.goto(`${address}dashboard/orders/shipping-labels`)
      await page.evaluate(() => {
        window.print = () => document.body.classList.add('printed')
      })
      for (const row of [1, 2, 3]) await page.getByRole('checkbox').nth(row).click()
      await page.getByRole('button', { name: 'Print labels (3)' }).click()
      // Before it prints, the paper's size isn't set yet.
      await page.locator('body.printed #shipping-label-print .shipping-label').nth(2).waitFor({ state: 'attached' })
      const paper = await page.pdf({ preferCSSPageSize: true })
      assert.equal(paper.toString('latin1').match(/\/Type \/Page\b/g)?.length, 2)
    },
  ],
  [
    'odd messages on the live channel end nothing, and other websites are not heard',
    async (page) => {
      assert(await saysOnChannel(page, ['null', '7', '{"event":"pusher:subscribe","data":{"channel":1,"auth":1}}']))
      await page.goto('data:text/html,Another website')
      assert.equal(await saysOnChannel(page, []), false)
    },
  ],
  [
    'the storefront shows a new colour before it is published',
    async (page, address) => {
      await page.goto(`${address}dashboard/storefront/customize`)
      await page.getByRole('button', { name: 'Colours' }).click()
      await page.getByLabel('Brand', { exact: true }).fill('#123456')
      await page.frameLocator('[title="Storefront preview"]').locator('body[style*="#123456"]').waitFor()
    },
  ],
]

/** Says something on the live channel from whatever page stands, and answers whether it is understood afterwards. */
const saysOnChannel = (page: Page, texts: string[]) =>
  page.evaluate(
    ([port, ...texts]) =>
      new Promise<boolean>((resolve) => {
        const socket = new WebSocket(`ws://localhost:${port}`)
        socket.onopen = () => [...texts, '{"event":"pusher:ping","data":{}}'].map((text) => socket.send(text))
        socket.onmessage = ({ data }) => String(data).includes('pusher:pong') && resolve(true)
        socket.onclose = () => resolve(false)
      }),
    [String(process.env.REALTIME_PORT), ...texts],
  )

/** Without any script a page already shows what it is. */
async function showsWithoutScript(address: string) {
  const browser = await chromium.launch({ executablePath: findChromium() })
  const context = await browser.newContext({ javaScriptEnabled: false })
  const page = await context.newPage()
  await page.goto(`${address}login`)
  assert(await page.getByRole('heading', { name: 'Sign in to Marquelo' }).isVisible())
  await browser.close()
}

export default async function journey() {
  const server = await preview({ preview: { port: 4173 }, logLevel: 'warn' })
  const address = server.resolvedUrls?.local[0] ?? ''
  await showsWithoutScript(address)

  const browser = await chromium.launch({ executablePath: findChromium() })
  const page = await browser.newPage()
  await page.addInitScript(playOldestBrowser)
  const errors: string[] = []
  page.on('pageerror', (error) => errors.push(error.message))
  for (const [name, step] of STEPS) {
    await step(page, address)
    console.log(`✓ ${name}`)
  }
  assert.deepEqual(errors, [], 'No page raised an error')
  await browser.close()
  await server.close()
}
