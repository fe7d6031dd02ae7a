import { startPhone } from 'tests/phone'
import { visit } from 'tests/visit'
import { expect, test, vi } from 'vitest'
import { release } from './app-release'

const PAGE = '/dashboard/download-app'

/** Answers questions for the package in place of the site. */
function host(answer: () => Response) {
  const ask = vi.fn(answer)
  return {
    ask,
    before: () => {
      const others = window.fetch
      vi.spyOn(window, 'fetch').mockImplementation(async (input, init) =>
        String(input).endsWith('.apk') ? ask() : others(input, init),
      )
    },
  }
}

const page = { headers: { 'Content-Type': 'text/html; charset=utf-8' } }

test.each([
  ['no file', () => new Response(null, { status: 404 })],
  ['a page in its place', () => new Response(null, page)],
  ['no answer', () => Response.error()],
])('%s means that the package is not published yet', async (_, answer) => {
  const { screen } = await visit(PAGE, host(answer))
  await expect.element(screen.getByRole('button', { name: 'Not published yet' })).toBeDisabled()
})

test('a package that is there can be downloaded', async () => {
  const { ask, before } = host(() => new Response(null, { headers: { 'Content-Type': 'application/octet-stream' } }))
  const { screen } = await visit(PAGE, { before })
  await expect.poll(() => ask).toHaveBeenCalledOnce()
  await expect.element(screen.getByRole('link', { name: 'Download APK' })).toHaveAttribute('href', release.apkPath)
})

test('the app itself offers its update, and asks for no package', async () => {
  startPhone()
  const { ask, before } = host(() => new Response())
  const { screen } = await visit(PAGE, { phone: true, before })
  await expect.element(screen.getByText(/up to date · v1.4.0/)).toBeVisible()
  await expect.element(screen.getByText('Play Store')).not.toBeInTheDocument()
  expect(ask).not.toHaveBeenCalled()
})
