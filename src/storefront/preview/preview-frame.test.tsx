import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { render } from 'vitest-browser-react'
import { STOREFRONT_ORIGIN } from '@/data/storefront/storefront-address'
import { THEME_DEFAULTS } from '@/data/storefront/theme-settings'
import { PreviewFrame } from './preview-frame'

const picture = { id: 1, url: 'data:image/png;base64,AA' }

/**
 * In tests the storefront is a page that shows what it was told last of each kind. Nobody can read another origin's
 * page from here, but a click waits for its target.
 */
const expectTold = (text: RegExp) => page.frameLocator(page.getByTitle('Storefront preview')).getByText(text).click()

test('the storefront hears of every change once it is ready, and again after each reload', async () => {
  const frame = { slug: 'demo', demo: false, viewport: 'mobile', hoveredSectionId: null } as const
  const settings = { ...THEME_DEFAULTS, logo: picture, hero_slides: [] }
  const screen = await render(<PreviewFrame {...frame} nonce="1" settings={settings} />)
  await expectTold(/preview-theme.*data:image/)
  await expectTold(/preview-highlight.*null.*null/)

  await screen.rerender(<PreviewFrame {...frame} nonce="1" settings={{ ...settings, ink: '#123456' }} />)
  await expectTold(/#123456/)
  await screen.rerender(<PreviewFrame {...frame} nonce="2" settings={{ ...settings, ink: '#123456' }} />)
  await expectTold(/#123456/)
})

test('only the framed storefront is listened to', async () => {
  const onSelectSection = vi.fn()
  const onHoverSection = vi.fn()
  const screen = await render(
    <PreviewFrame slug="demo" demo={false} viewport="desktop" nonce="1" {...{ onSelectSection, onHoverSection }} />,
  )
  const source = (screen.getByTitle('Storefront preview').element() as HTMLIFrameElement).contentWindow
  const say = (fields: object, from: MessageEventInit = {}) => {
    const data = { type: 'storefront:preview-select', ...fields }
    window.dispatchEvent(new MessageEvent('message', { data, source, origin: STOREFRONT_ORIGIN, ...from }))
  }
  say({ id: 'hero-1' }, { origin: 'https://elsewhere.test' })
  say({ id: 'hero-1' }, { source: window })
  say({ id: 5 })
  expect(onSelectSection).not.toHaveBeenCalled()
  say({ id: 'hero-1', phase: 'select' })
  say({ id: 'hero-2', phase: 'hover' })
  say({ id: 5, phase: 'hover' })
  expect(onSelectSection.mock.calls).toEqual([['hero-1']])
  expect(onHoverSection.mock.calls).toEqual([['hero-2'], [null]])
})
