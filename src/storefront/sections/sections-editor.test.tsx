/*
 * Drives the sections editor in a browser against a platform that records each request and can be
 * told to fail a call or lose its answer. Each test opens a page with `visit`, edits it through
 * visible labels and roles, then checks the screen, the recorded calls or what a fresh read of the
 * API returns. Where a second person matters, the test plays that person by calling the API
 * directly while the page still holds its older copy. The order of those steps is what makes the
 * conflict, so they can't be swapped.
 */
import type { Platform } from 'platform/platform'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import type { List, One } from '@/data/query'
import type { PageTemplate } from '@/data/storefront/section-documents'
import { newSectionId } from '@/data/storefront/section-types'
import { toThemeSettings } from '@/data/storefront/theme-settings'
import type { StoreTheme } from '@/data/storefront/themes'
import { get, post, put } from '@/lib/api'
import { history } from '@/lib/navigation'

const HOME = '/dashboard/storefront/sections/home'
/**
 * Method and path are spelled as the platform records a call, so one constant serves both to arm a
 * switch and to be compared with what was sent.
 */
const SECTIONS = 'PUT /v1/storefront/themes/live/templates/home'
const THEME = 'PUT /v1/storefront/themes/live/settings'
const PUBLISH = 'POST /v1/storefront/themes/live/publish'
const DISCARD = 'POST /v1/storefront/themes/live/discard'

/** What was sent to change something, in order. */
const changes = ({ requests }: Platform) => requests.map(({ call }) => call).filter((call) => !call.startsWith('GET '))

/**
 * Each row is found by its grip, whose label starts with "Reorder". Rows have no other mark that
 * these tests rely on.
 */
const rows = () => page.getByRole('button', { name: /^Reorder / })
/**
 * Cuts the prefix off the label, so "Reorder Hero Section" gives "Hero Section". It reads the list
 * as it stands at that moment and does not retry.
 */
const names = () =>
  rows()
    .elements()
    .map((grip) => grip.getAttribute('aria-label')?.slice('Reorder '.length))
/**
 * The match is exact because names are otherwise matched as substrings: "Edit card 1" would also
 * find "Edit card 10".
 */
const button = (name: string) => page.getByRole('button', { name, exact: true })

/**
 * The button in the bar and the one in the dialog bear the same name, so the second press is
 * looked up inside the dialog.
 */
async function confirm(name: 'Publish' | 'Discard') {
  await button(name).click()
  await page.getByRole('alertdialog').getByRole('button', { name }).click()
}

test('sections and hero go live in three requests, and after a refusal of the last one "Publish" finishes it', async () => {
  const { platform } = await visit(HOME)
  await expect.element(button('Publish')).toBeDisabled()
  await page.getByRole('button', { name: 'Remove section' }).last().click()
  await page.getByRole('button', { name: /^Hero Section/ }).click()
  await button('Change hero layout').click()
  await page.getByRole('radio', { name: /Rotating Banner Slider/ }).click()

  // Only the last of the three requests is refused, so the sections and the theme are already
  // stored when the message appears.
  platform.switches.fail({ on: PUBLISH, status: 422, message: 'The storefront is being updated.' })
  await confirm('Publish')
  await expect.element(page.getByText('The storefront is being updated.')).toBeVisible()
  expect(changes(platform)).toEqual([SECTIONS, THEME, PUBLISH])
  await expect.element(page.getByText(/^Saved as a draft/)).toBeVisible()

  await confirm('Publish')
  await expect.element(page.getByText('Layout published')).toBeVisible()
  // The first three calls belong to the refused attempt and are skipped. What follows is a single
  // publish: drafts that were stored are not sent again.
  expect(changes(platform).slice(3)).toEqual([PUBLISH])
  await expect.element(button('Publish')).toBeDisabled()
  await button('Back to sections').click()
  // The page starts with four sections and the last was removed, which leaves these three in their
  // old order.
  expect(names()).toEqual(['Hero Section', 'Category / Brand Section', 'Product Shelf'])
})

test('a layout is published by one press, though all its answers get lost', async () => {
  const { platform } = await visit(HOME)
  await page.getByRole('button', { name: 'Hide section' }).last().click()
  await page.getByRole('button', { name: /^Hero Section/ }).click()
  await button('Change hero layout').click()
  await page.getByRole('radio', { name: /Rotating Banner Slider/ }).click()
  // Armed after the edits and just before the press, one switch for each request that publishing
  // sends.
  for (const on of [SECTIONS, THEME, PUBLISH]) platform.switches.drop({ on, at: 'answered' })
  await confirm('Publish')
  await expect.element(page.getByText('Layout published')).toBeVisible()
  // Each call is expected once, so a lost answer must not lead to the same change being sent
  // twice. Reads made to find out what happened would not show here, because `changes` leaves out
  // GET.
  expect(changes(platform)).toEqual([SECTIONS, THEME, PUBLISH])
  await expect.element(button('Publish')).toBeDisabled()
})

test('two people edit the cards of the hero, and both are published', async () => {
  await visit(HOME)
  await page.getByRole('button', { name: /^Hero Section/ }).click()
  await button('Edit card 1').click()
  await page.getByLabelText('Title', { exact: true }).fill('Winter sarees')
  await userEvent.keyboard('{Escape}')
  // Reads the live theme from the API and not from the page, so it shows what is stored and
  // nothing that is merely being edited.
  const live = async () => {
    const { data } = await get<List<StoreTheme>>('/v1/storefront/themes')
    return toThemeSettings(data.find((theme) => theme.is_live)?.settings)
  }
  // Read before the page publishes, so this copy still has the old title of card 1. Sending it
  // back whole must not undo "Winter sarees".
  const theirs = await live()
  // The same card as the one edited on the page, but another field: the merge has to go down to
  // single fields, not stop at cards.
  theirs.hero_cards[0].subtitle = 'Warm ones'
  theirs.hero_cards[1].title = 'Panjabis for all'
  await put('/v1/storefront/themes/live/settings', theirs)
  await confirm('Publish')
  await expect.element(page.getByText('Layout published')).toBeVisible()
  // Other fields of a card are ignored, but the number of cards must be exactly two, so a merge
  // that doubled a card would fail here.
  expect((await live()).hero_cards).toMatchObject([
    { title: 'Winter sarees', subtitle: 'Warm ones' },
    { title: 'Panjabis for all' },
  ])
  await expect.element(page.getByText('Panjabis for all')).toBeVisible()
})

test('two people add a text each, and both are published', async () => {
  await visit(HOME)
  await button('Add section').click()
  await page.getByRole('menuitem', { name: /^Text Block/ }).click()
  // A locator searches anew each time it is used, so the last line of this test checks the field
  // as it is after publishing.
  const mine = page.getByLabelText('Title', { exact: true })
  await mine.fill('Delivery')

  const path = '/v1/storefront/themes/live/templates/home'
  const read = async () => (await get<One<PageTemplate>>(path)).data.document
  const { order, sections } = await read()
  // The order read here lacks the section just added on the page, so this id is chosen without
  // knowledge of that one, as it would be for two people working apart.
  const id = newSectionId('rich-text', order)
  const theirs = { id, type: 'rich-text', settings: { title: 'Eid hours' } }
  // The colleague's section is appended and the rest sent back as read. The page is still working
  // from the order without it.
  await put(path, { document: { order: [...order, id], sections: { ...sections, [id]: theirs } }, draft: false })

  await confirm('Publish')
  await expect.element(page.getByText('Layout published')).toBeVisible()
  const titles = Object.values((await read()).sections).map(({ settings }) => settings?.title)
  // Neither order nor the other sections matter here. Sections without a title give undefined in
  // this list, which the comparison passes over.
  expect(titles).toEqual(expect.arrayContaining(['Delivery', 'Eid hours']))
  await expect.element(mine).toHaveValue('Delivery')
})

test('"Back" closes the picker, then the panel, and only then asks', async () => {
  const { address } = await visit(HOME, { phone: true })
  await page.getByRole('button', { name: /^Hero Section/ }).click()
  await button('Change hero layout').click()
  const layout = page.getByRole('radio', { name: /Rotating Banner Slider/ })
  await layout.click()
  // The picker is opened a second time after the choice, so that "Back" has both a picker and a
  // panel to close.
  await button('Change hero layout').click()
  await expect.element(layout).toBeVisible()
  // The first step back may take only the picker: the way back to the sections must still be
  // there.
  history.back()
  await expect.element(layout).not.toBeInTheDocument()
  await expect.element(button('Back to sections')).toBeVisible()
  history.back()
  await expect.element(button('Add section')).toBeVisible()
  // Polled, as the browser reports a step through the history later than the call. Both steps were
  // used up by the picker and the panel, so the address is still that of the editor.
  await expect.poll(address).toBe(HOME)
})

test('a refused draft publishes nothing, and a discard brings the stored sections back', async () => {
  const { platform } = await visit(HOME)
  await button('Add section').click()
  await page.getByRole('menuitem', { name: /^Text Block/ }).click()
  await page.getByLabelText('Video URL', { exact: true }).fill('javascript:alert(1)')
  await confirm('Publish')
  await expect.element(page.getByText('This is not a link to a page: "javascript:alert(1)"')).toBeVisible()
  // The link is turned down before anything is sent, so not even the draft of the sections reaches
  // the platform.
  expect(changes(platform)).toEqual([])
  await userEvent.keyboard('{Escape}')

  await confirm('Discard')
  await expect.element(page.getByText('Changes discarded')).toBeVisible()
  expect(changes(platform)).toEqual([DISCARD])
  // Waits for the fourth row, counted from zero, because `names` reads at once and could otherwise
  // see the list before it is restored.
  await expect.element(rows().nth(3)).toBeVisible()
  expect(names()).toHaveLength(4)
})

test('changes are not saved onto a theme that was published meanwhile, and a discard leaves its drafts', async () => {
  const { platform } = await visit(HOME)
  await page.getByRole('button', { name: 'Remove section' }).last().click()
  const { data: themes } = await get<List<StoreTheme>>('/v1/storefront/themes')
  // Makes the other theme the live one behind the page's back. The calls that save address the
  // theme as "live", so from here on they would land on a theme the page never read.
  await post(`/v1/storefront/themes/${themes.find((theme) => !theme.is_live)?.id}/activate`)
  // Counted after the activation, so that the comparison at the end covers only what the page
  // itself sends.
  const before = changes(platform).length
  await confirm('Publish')
  await expect.element(page.getByText(/"Winter sale" was published meanwhile/)).toBeVisible()
  await userEvent.keyboard('{Escape}')
  await confirm('Discard')
  await expect.element(page.getByText('Changes discarded')).toBeVisible()
  // Neither the publish nor the discard may have sent a change. A discard request would now throw
  // away the drafts of the newly activated theme.
  expect(changes(platform)).toHaveLength(before)
})

test('nothing can be edited before the sections and the theme were read', async () => {
  // The failure has to be armed before the page opens, or the first read would already have
  // succeeded. "Try again" later works without the switch being reset.
  await visit(HOME, { before: ({ switches }) => switches.fail({ on: 'GET /v1/storefront/themes', status: 403 }) })
  await expect.element(page.getByRole('alert')).toHaveTextContent("The page's sections could not be loaded")
  await expect.element(button('Publish')).toBeDisabled()
  await button('Try again').click()
  await expect.element(button('Add section')).toBeVisible()
})

test('a section that the page always has is stored with its first change', async () => {
  await visit('/dashboard/storefront/sections/product')
  await page.getByLabelText('WhatsApp number', { exact: true }).fill('+8801712345678')
  // The switch is on to begin with, so one click is what stores `false`.
  await page.getByRole('switch', { name: 'Show whatsapp number' }).click()
  await confirm('Publish')
  await expect.element(page.getByText('Layout published')).toBeVisible()
  const { data } = await get<One<PageTemplate>>('/v1/storefront/themes/live/templates/product')
  expect(data.document).toMatchObject({
    order: ['product-details'],
    sections: { 'product-details': { settings: { whatsapp_number: '+8801712345678', show_whatsapp_number: false } } },
  })
})

test('what a colleague publishes meanwhile stays', async () => {
  await visit(HOME)
  await page.getByRole('button', { name: 'Hide section' }).first().click()
  const address = '/v1/storefront/themes/live/templates/home'
  const read = async () => (await get<One<PageTemplate>>(address)).data.document
  // Only the first three ids are taken, and the colleague's order below moves the third to the
  // front: hero, strip, shelf becomes shelf, hero, strip.
  const [hero, strip, shelf] = (await read()).order
  const { sections } = await read()
  await put(address, { document: { order: [shelf, hero, strip], sections }, draft: false })

  await confirm('Publish')
  await expect.element(page.getByText('Layout published')).toBeVisible()
  const { order, sections: published } = await read()
  expect(order.slice(0, 3)).toEqual([shelf, hero, strip])
  // The order came from the colleague and the hiding from this page. Both have to survive in the
  // same document.
  expect(published[hero].disabled).toBe(true)
})

test('leaving with unpublished changes asks first', async () => {
  const { address } = await visit(HOME)
  await page.getByRole('button', { name: 'Hide section' }).first().click()
  await page.getByRole('link', { name: 'Home', exact: true }).first().click()
  await expect.element(page.getByRole('alertdialog')).toHaveTextContent('Leaving now will discard them')
  // The question is put before the address changes, so the editor and its edits are still there
  // while it is open.
  expect(address()).toBe(HOME)
})
