import { visit } from 'tests/visit'
import { expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'

test('a scanner picks the product with its code, however late the answer comes', async () => {
  const print = vi.spyOn(window, 'print').mockReturnValue()
  const { screen } = await visit('/dashboard/inventory/barcodes')
  await expect.element(screen.getByRole('button', { name: 'Print labels' })).toBeDisabled()
  await screen.getByRole('combobox').click()
  await userEvent.keyboard('8941100000034{Enter}8941100000082{Enter}')

  await expect.poll(() => screen.getByLabelText('Label count').all().length).toBe(2)
  await userEvent.keyboard('{Escape}')
  await screen.getByLabelText('Label count').first().fill('3')
  await screen.getByRole('button', { name: 'Print (4)' }).click()
  await expect.poll(() => print).toHaveBeenCalledOnce()
  expect(document.querySelectorAll('#barcode-print-area [aria-label="Barcode 8941100000034"]')).toHaveLength(3)
})
