import { expect } from 'vitest'
import { page } from 'vitest/browser'

/** What nearly every test of a screen does. */

export const press = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).click()

export const message = (text: string | RegExp) => expect.element(page.getByText(text)).toBeVisible()
