/*
 * Drives the print settings page in a real browser and judges it by what shows on screen and by
 * the requests that the test platform has recorded. The tests cover what one tab's save may send,
 * defaults that wait for a save, a logo removed in the middle of a save, and a label whose content
 * must not push the address out.
 */
import { settings } from 'platform/records/settings'
import { press } from 'tests/page'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { EMPTY } from '@/data/settings/settings-defaults'

const openTab = (name: string) => page.getByRole('tab', { name }).click()
/**
 * Searching inside this region keeps the form's own texts from counting as a preview.
 */
const preview = page.getByRole('region', { name: 'Preview' })

test('a change shows in the preview, and its tab saves it without those of other tabs', async () => {
  const { platform } = await visit('/dashboard/settings/printing')
  // Looks up the newest save each time it is called, so it must be called after the save has
  // finished.
  const saved = () => platform.requests.findLast(({ call }) => call === 'PUT /v1/settings')?.body as typeof EMPTY
  // This edit belongs to the shipping tab and is left unsaved, to show later that the receipt's
  // save neither sends nor loses it.
  await page.getByLabelText('“From” caption').fill('Sender')
  await expect.element(preview.getByText('Sender').first()).toBeVisible()

  await openTab('POS sale receipt')
  await page.getByLabelText('Slip heading').fill('Cash Memo')
  await page.getByLabelText('Text size').fill('1.3')
  // An emptied number has to arrive as null, not as 0.
  await page.getByLabelText('Page margin (mm)').fill('')
  await expect.element(preview.getByText('Cash Memo')).toBeVisible()
  await press('Save changes')
  await expect.element(page.getByText('Receipt layout saved')).toBeVisible()
  expect(Object.keys(saved()).filter((key) => !key.startsWith('receipt_'))).toEqual([])
  expect(saved()).toMatchObject({ receipt_title: 'Cash Memo', receipt_font_scale: 1.3, receipt_margin_mm: null })

  await openTab('Shipping labels')
  // The tabs share one form, so the edit is still there after two changes of tab and a save.
  await expect.element(page.getByLabelText('“From” caption')).toHaveValue('Sender')
})

test('restored defaults are stored only by a save', async () => {
  const { platform } = await visit('/dashboard/settings/printing', {
    before: ({ world }) => {
      const [shop] = world.shops.values()
      // Stored before the page opens: a heading that differs from the default, and a name made
      // only of blanks.
      Object.assign(
        shop.value('settings', () => ({})),
        { invoice_title: 'Challan', invoice_display_name: '  ' },
      )
    },
  })
  await openTab('Invoice customization')
  await press('Restore defaults')
  await expect.element(page.getByText('Restore invoice customization defaults?')).toBeVisible()
  await page.getByRole('alertdialog').getByRole('button', { name: 'Restore defaults' }).click()
  await expect.element(page.getByLabelText('Document heading')).toHaveValue(EMPTY.invoice_title)
  const saves = () => platform.requests.filter(({ call }) => call === 'PUT /v1/settings')
  // Restoring fills the form alone; no request may have gone out yet.
  expect(saves()).toHaveLength(0)
  await press('Save changes')
  await expect.poll(() => saves().length).toBe(1)
  expect(saves()[0].body).toMatchObject({ invoice_title: 'Invoice', invoice_display_name: null })
  // The logo was not touched, so the save must not ask for its removal.
  expect(saves()[0].body).not.toHaveProperty('remove_invoice_logo')
})

test('a logo that is removed while a save runs stays removed', async () => {
  const { platform } = await visit('/dashboard/settings/printing', {
    before: ({ world }) => {
      const [shop] = world.shops.values()
      // Without a stored logo there would be no "Remove" button to press.
      settings(shop).invoice_logo_url = 'data:image/svg+xml,<svg xmlns="http://www.w3.org/2000/svg"/>'
    },
  })
  await openTab('Invoice customization')
  // Holds the first save open, so that "Remove" is pressed after its content was fixed and before
  // its answer comes.
  const letGo = platform.switches.hold({ on: 'PUT /v1/settings' })
  await press('Save changes')
  await press('Remove')
  letGo()
  await expect.element(page.getByText('Invoice layout saved')).toBeVisible()
  await expect.element(page.getByRole('button', { name: 'Remove' })).not.toBeInTheDocument()
  await press('Save changes')
  // The removal goes out with the second save. Polling is needed because the first save stays the
  // newest request until then.
  await expect
    .poll(() => platform.requests.findLast(({ call }) => call === 'PUT /v1/settings')?.body)
    .toMatchObject({ remove_invoice_logo: true })
})

test('a packing list leaves the address on the label', async () => {
  await visit('/dashboard/settings/printing')
  await page.getByRole('switch', { name: 'Packing list' }).click()
  await expect.element(preview.getByText('Mustard Oil, 1 litre').first()).toBeVisible()
  const address = preview.getByText('House 14, Road 7/A').first().element()
  // The address must end within its parent's box. If there were no parent, the limit would be 0
  // and the check would fail for an address in view.
  expect(address.getBoundingClientRect().bottom).toBeLessThanOrEqual(
    address.parentElement?.getBoundingClientRect().bottom ?? 0,
  )
})
