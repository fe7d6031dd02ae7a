import type { Platform } from 'platform/platform'
import { orders } from 'platform/records/orders'
import { products } from 'platform/records/stock'
import { visit } from 'tests/visit'
import { expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { ASSISTANT_HEAD_KEY } from './launcher-place'
import { setAssistantDraft } from './stores'

const press = (name: string | RegExp) => page.getByRole('button', { name }).first().click()
const field = () => page.getByRole('textbox', { name: 'Your question' })
const says = (text: string | RegExp) => expect.element(page.getByText(text).first()).toBeVisible()
const ask = async (text: string) => {
  await field().fill(text)
  await userEvent.keyboard('{Enter}')
}
const shopOf = ({ world }: Platform) => world.shops.get(1) as NonNullable<ReturnType<typeof world.shops.get>>
const textsIn = (platform: Platform, role: string) =>
  shopOf(platform)
    .table<{ id: number; messages: { role: string; content: string }[] }>('ai-conversations')
    .all()
    .map(({ messages }) => messages.filter((one) => one.role === role).map((one) => one.content))
const questionsIn = (platform: Platform) => textsIn(platform, 'user')

async function openAssistant(options?: Parameters<typeof visit>[1]) {
  const visited = await visit('/dashboard/customers', options)
  await press('AI assistant')
  await says('How can I help?')
  return visited
}

test('questions wait for the answer under way, and each stays with its own chat', async () => {
  const { platform } = await openAssistant()
  const letGo = platform.switches.hold({ on: 'POST /v1/ai/chat/stream' })
  await ask('আজ কেমন চলছে?')
  await ask('What else can you do?')
  await press('Start a new chat')
  await says('How can I help?')
  await ask('Hello from the second chat')
  await says('Hello from the second chat')
  letGo()
  await expect.poll(() => questionsIn(platform)).toEqual([['আজ কেমন চলছে?'], ['Hello from the second chat']])

  await press('Recent chats')
  await page.getByRole('menuitem', { name: /^আজ কেমন চলছে/ }).click()
  await says(/টি অর্ডার/)
  await expect.element(page.getByText('Hello from the second chat')).not.toBeInTheDocument()
})

test('of two chats opened quickly the last one counts, and takes the question that was asked meanwhile', async () => {
  const { platform } = await openAssistant()
  for (const text of ['First', 'Second']) {
    await ask(`${text} chat`)
    await expect.poll(() => questionsIn(platform)).toContainEqual([`${text} chat`])
    await press('Start a new chat')
  }
  const open = async (name: RegExp) => {
    await press('Recent chats')
    await page.getByRole('menuitem', { name }).click()
  }
  const letGo = [1, 2].map((chat) => platform.switches.hold({ on: `GET /v1/ai/conversations/${chat}` }))
  await open(/^First chat/)
  await open(/^Second chat/)
  await ask('And then?')
  for (const go of letGo.reverse()) go()
  await expect.poll(() => questionsIn(platform)).toEqual([['First chat'], ['Second chat', 'And then?']])
  await expect.element(page.getByRole('heading', { name: 'Second chat' })).toBeVisible()
  await expect.element(page.getByText('First chat')).not.toBeInTheDocument()
})

test('chats that could not be read are not taken for none', async () => {
  await openAssistant({
    before: ({ switches }) => switches.fail({ on: 'GET /v1/ai/conversations', status: 403, message: 'No.' }),
  })
  await press('Recent chats')
  await says('Your chats could not be read.')
  await page.getByRole('menuitem', { name: 'Try again' }).click()
  await says('No saved chats yet')
})

test('what could not be asked comes back below what was typed meanwhile', async () => {
  const { platform } = await openAssistant()
  const letGo = platform.switches.hold({ on: 'POST /v1/ai/chat/stream' })
  await ask('Stop halfway, please')
  await field().fill('Typed meanwhile')
  letGo()
  await says('The assistant did not finish that answer.')
  await expect.element(field()).toHaveValue('Typed meanwhile\nStop halfway, please')
  await says('How can I help?')
})

test('a question whose answer got lost is answered once, though it is sent again', async () => {
  const { platform } = await openAssistant()
  const answer = platform.fetch
  const lose = vi.spyOn(platform, 'fetch').mockImplementation(async (request) => {
    const response = await answer(request)
    if (!request.url.endsWith('/stream')) return response
    lose.mockRestore()
    await response.text()
    throw new TypeError('Failed to fetch')
  })
  await ask('Hello')
  await says('The assistant could not respond.')
  await userEvent.keyboard('{Enter}')
  await says(/I can take orders/)
  expect(questionsIn(platform)).toEqual([['Hello']])
})

test('a chat that was deleted elsewhere begins anew', async () => {
  const { platform } = await openAssistant()
  await ask('Before')
  await expect.poll(() => questionsIn(platform)).toEqual([['Before']])
  shopOf(platform).table('ai-conversations').remove(1)
  await ask('After')
  await says('This chat was not found.')
  await userEvent.keyboard('{Enter}')
  await expect.poll(() => questionsIn(platform)).toEqual([['After']])
})

test('an order is offered at the price that its customer pays', async () => {
  const { platform } = await openAssistant()
  await ask('ফাতেমা 01712345678, Mirpur 10, Dhaka — 2x RICE-5KG')
  await says('৳1,110.00')
  await press('Confirm')
  await says('Done.')
  expect(orders(shopOf(platform)).newest()[0].total).toBe('1110.00')
})

test('a list becomes products once, without the row that was left out, though the first answer got lost', async () => {
  const { platform } = await openAssistant()
  await press(/^Add products from a list/)
  await page.getByRole('checkbox', { name: 'Include row 1' }).click()
  await page.getByRole('textbox', { name: 'Price, row 2' }).fill('185')
  platform.switches.drop({ on: 'POST /v1/ai/actions/1/confirm', at: 'answered' })
  await press('Create 2 of 3')
  await says('That action could not be confirmed.')
  await expect.element(page.getByRole('textbox', { name: 'Price, row 2' })).toHaveValue('185')
  await press('Create 2 of 3')
  await says('Done.')
  const made = products(shopOf(platform)).newest().slice(0, 3)
  expect(made.map(({ name, price }) => [name, price])).toEqual([
    ['Sugar 1kg', '140.00'],
    ['Soybean oil 1L', '185.00'],
    ['দেয়াল পঞ্জিকা ১৪৩০', '120.00'],
  ])
})

test('the chat says below each proposal what became of it', async () => {
  const { platform } = await openAssistant()
  const order = (name: string) => ask(`${name} 01712345678, Mirpur 10, Dhaka — 1x RICE-5KG`)
  const end = async (button: string) => {
    await press(button)
    await expect.element(page.getByRole('alertdialog')).not.toBeInTheDocument()
  }
  await order('Confirmed')
  await end('Confirm')
  await order('Cancelled')
  await end('Cancel')

  await order('Dearer')
  const [rice] = products(shopOf(platform)).where((one) => one.sku === 'RICE-5KG')
  rice.price = '600.00'
  await end('Confirm')

  await order('Lost')
  platform.switches.drop({ on: 'POST /v1/ai/actions/4/confirm', at: 'answered' })
  await press('Confirm')
  await says('That action could not be confirmed.')
  await end('Cancel')
  await order('Left open')
  await expect.element(page.getByRole('alertdialog')).toBeVisible()

  const outcomes = (texts: string[]) => texts.map((text) => text.split('\n').at(-1))
  const dearer = 'Dearer’s order now costs ৳610.00. Ask me again. Nothing was created.'
  const cancelled = 'Cancelled. Nothing was changed.'
  for (const text of ['Done.', cancelled, dearer, 'This may have been done. Check before you ask again.']) {
    await expect.element(page.getByText(text).first()).toBeInTheDocument()
  }
  expect(outcomes(textsIn(platform, 'assistant')[0])).toEqual([
    'Done.',
    cancelled,
    dearer,
    'Done.',
    'Not confirmed. Nothing was changed.',
  ])
})

test('nothing is proposed to who may not do it', async () => {
  await openAssistant({ as: 'rafi.demo' })
  await press(/^Add products from a list/)
  await says(/You don’t have the right/)
  await expect.element(page.getByRole('alertdialog')).not.toBeInTheDocument()
})

test('an order is cancelled only when that is confirmed', async () => {
  const { platform } = await openAssistant()
  const [order] = orders(shopOf(platform)).where((one) => one.status === 'pending')
  await ask(`Please cancel ${order.order_number}`)
  await expect.element(page.getByRole('alertdialog')).toHaveFocus()
  await userEvent.keyboard(' ')
  expect(order.status).toBe('pending')
  await press('Yes, do it')
  await says('Done.')
  expect(order.status).toBe('cancelled')
})

test('another screen’s sentence stands below what was typed, and gives way to the next one', async () => {
  await openAssistant()
  await field().fill('My question')
  setAssistantDraft('About coupons:')
  await expect.element(field()).toHaveValue('My question\nAbout coupons:')
  setAssistantDraft('About refunds:')
  await expect.element(field()).toHaveValue('My question\nAbout refunds:')
})

test('a phone’s keyboard sends the launcher away, which then stands where it was put', async () => {
  const { screen } = await visit('/dashboard/settings', {
    phone: true,
    before: () => localStorage.setItem(ASSISTANT_HEAD_KEY, JSON.stringify({ x: 318, y: 600 })),
  })
  const launcher = screen.getByTitle('Open the AI assistant')
  await expect.element(launcher).toHaveStyle({ top: '600px' })
  await screen.getByLabelText('Store name').click()
  await page.viewport(390, 420)
  await expect.element(launcher).toHaveAttribute('inert')
  ;(document.activeElement as HTMLElement).blur()
  await page.viewport(390, 844)
  await expect.element(launcher).not.toHaveAttribute('inert')
  await expect.element(launcher).toHaveStyle({ top: '600px' })
})
