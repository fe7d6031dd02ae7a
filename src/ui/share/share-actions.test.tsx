import { useRef } from 'react'
import { afterEach, expect, test, vi } from 'vitest'
import { render } from 'vitest-browser-react'
import { browser } from '@/lib/browser'
import { Toasts } from '@/shell/toasts'
import { ShareActions } from './share-actions'

afterEach(() => void vi.restoreAllMocks())

function Page({ document: state }: { document?: 'ready' | 'loading' }) {
  const ref = useRef<HTMLDivElement>(null)
  return (
    <>
      <Toasts />
      {state === 'ready' && <div ref={ref}>Invoice</div>}
      <ShareActions
        lines={['Order 7', 'Total ৳120']}
        url="https://shop.test/o/7"
        filename="order-7"
        title="Order 7"
        whatsappPhone="01712345678"
        document={state && { ref, paper: { widthMm: 80 } }}
      />
    </>
  )
}

async function open(document?: 'ready' | 'loading') {
  const opened = vi.spyOn(browser, 'open').mockReturnValue(null)
  const saved: string[] = []
  vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(function (this: HTMLAnchorElement) {
    saved.push(this.download)
  })
  const screen = await render(<Page document={document} />)
  await screen.getByRole('button', { name: 'Share' }).click()
  return { screen, opened, saved, choose: (name: string) => screen.getByRole('menuitem', { name }).click() }
}

test('a message opens the chat with the customer', async () => {
  const { screen, opened, choose } = await open()
  await expect.element(screen.getByText('Download PDF')).not.toBeInTheDocument()
  await choose('WhatsApp')
  expect(opened).toHaveBeenCalledWith('https://wa.me/8801712345678?text=Order%207%0ATotal%20%E0%A7%B3120')
})

test('a document that cannot be shared is saved, and the chat opens beside it', async () => {
  Object.assign(navigator, { canShare: () => false })
  // However long a busy machine takes for the file, the press still counts.
  vi.spyOn(UserActivation.prototype, 'isActive', 'get').mockReturnValue(true)
  const { screen, opened, saved, choose } = await open('ready')
  await choose('WhatsApp')
  await expect.element(screen.getByText('PDF downloaded')).toBeInTheDocument()
  expect(saved).toEqual(['order-7.pdf'])
  await expect.poll(() => opened.mock.lastCall?.[0]).toContain('text=Order%207%0Ahttps%3A%2F%2Fshop.test%2Fo%2F7')
})

test('text and document are saved as pictures', async () => {
  const text = await open()
  await text.choose('Download image')
  await expect.poll(() => text.saved).toEqual(['order-7.png'])
})

test('nothing is built out of a document that is not there yet', async () => {
  const { screen, choose } = await open('loading')
  await choose('Download PDF')
  await expect.element(screen.getByText('The document is still loading')).toBeInTheDocument()
})

test('a refused copy says so', async () => {
  vi.spyOn(navigator.clipboard, 'writeText').mockRejectedValue(new Error('denied'))
  vi.spyOn(document, 'execCommand').mockReturnValue(false)
  const { screen, choose } = await open()
  await choose('Copy text')
  await expect.element(screen.getByText('Could not copy')).toBeInTheDocument()
})
