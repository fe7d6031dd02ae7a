import { RouterProvider } from '@tanstack/react-router'
import { renderToString } from 'react-dom/server'
import { history } from './lib/navigation'
import { createAppRouter } from './router'
import { dashboardPages, publicPages, sendingPages, windowPages } from './routes'

/** Every address without a variable part: each becomes a file of its own. */
export const fixedAddresses = Object.keys({
  ...sendingPages,
  ...publicPages,
  ...windowPages,
  ...dashboardPages,
}).filter((path) => !path.includes('$'))

/** What stands around the screen of an address. */
export const framesOf = (address: string) => [
  ...(address in sendingPages ? [] : ['src/providers.tsx']),
  ...(address in dashboardPages ? ['src/shell/dashboard-layout.tsx'] : []),
]

/** What a page shows before any script has run. */
export async function renderPage(path: string) {
  history.replace(path)
  const router = createAppRouter()
  await router.load()
  return renderToString(<RouterProvider router={router} />)
}
