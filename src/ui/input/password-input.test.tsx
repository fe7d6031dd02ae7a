import { expect, test, vi } from 'vitest'
import { render } from 'vitest-browser-react'
import { PasswordInput } from './password-input'

test('each field shows and hides its own value, and never sends the form', async () => {
  const send = vi.fn()
  const screen = await render(
    <form onSubmit={send}>
      <PasswordInput aria-label="Key" />
      <PasswordInput aria-label="Secret" />
    </form>,
  )
  const key = screen.getByLabelText('Key')
  await screen.getByRole('button', { name: 'Show value' }).first().click()
  await key.fill('abc')
  await expect.element(key).toHaveAttribute('type', 'text')
  await expect.element(screen.getByLabelText('Secret')).toHaveAttribute('type', 'password')
  await screen.getByRole('button', { name: 'Hide value' }).click()
  await expect.element(key).toHaveAttribute('type', 'password')
  await expect.element(key).toHaveValue('abc')
  expect(send).not.toHaveBeenCalled()
})
