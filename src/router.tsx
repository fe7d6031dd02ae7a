import { createRootRoute, createRoute, createRouter, Outlet, redirect } from '@tanstack/react-router'
import type { ComponentType } from 'react'
import { history } from './lib/navigation'
import { loadPage } from './lib/version'
import { OrdersErrorBoundary } from './orders/orders-error-boundary'
import { dashboardPages, type LoadScreen, publicPages, sendingPages, windowPages } from './routes'
import { AroundPages } from './shell/around-pages'
import { FunLoader } from './shell/fun-loader'
import { NotFoundPage } from './shell/not-found-page'
import { RootErrorBoundary } from './shell/root-error-boundary'
import { useFormatConfig } from './ui/format-config'
import { lazyPart } from './ui/lazy-part'

/** Addresses are plain texts: parameters are neither parsed into values nor rewritten. */
const search = {
  parseSearch: (text: string) => Object.fromEntries(new URLSearchParams(text)),
  stringifySearch: (values: Record<string, string>) => {
    const text = new URLSearchParams(values).toString()
    return text && `?${text}`
  },
}

/** Draws its page again when the shop's currency, digits or language arrive or change: the formatters are plain functions. */
function Screen({ page: Page }: { page: ComponentType }) {
  useFormatConfig()
  return <Page />
}

function screenOf(load: LoadScreen) {
  const page = lazyPart(loadPage(load))
  return Object.assign(() => <Screen page={page} />, { preload: page.preload })
}

export function createAppRouter() {
  const root = createRootRoute({
    component: () => (
      <AroundPages>
        <Outlet />
      </AroundPages>
    ),
    notFoundComponent: NotFoundPage,
  })
  const start = createRoute({
    getParentRoute: () => root,
    path: '/',
    beforeLoad: () => {
      throw redirect({ href: '/dashboard', replace: true })
    },
  })
  const sending = Object.entries(sendingPages).map(([path, screen]) =>
    createRoute({ getParentRoute: () => root, path, component: screenOf(screen) }),
  )
  const reading = createRoute({
    getParentRoute: () => root,
    id: 'reading',
    component: lazyPart(() => import('./providers')),
  })
  const open = Object.entries(publicPages).map(([path, screen]) =>
    createRoute({ getParentRoute: () => reading, path, component: screenOf(screen) }),
  )
  // A page rendered ahead of time holds the loading line; the screen needs a session.
  const waiting = { pendingComponent: FunLoader, ssr: false }
  const whole = Object.entries(windowPages).map(([path, screen]) =>
    createRoute({ getParentRoute: () => reading, path, component: screenOf(screen), ...waiting }),
  )
  const frame = createRoute({
    getParentRoute: () => reading,
    id: 'dashboard',
    component: lazyPart(() => import('./shell/dashboard-layout')),
  })
  const framed = Object.entries(dashboardPages).map(([path, screen]) =>
    createRoute({
      getParentRoute: () => frame,
      path,
      component: screenOf(screen),
      ...(path.startsWith('/dashboard/orders') && { errorComponent: OrdersErrorBoundary }),
      ...waiting,
    }),
  )
  return createRouter({
    routeTree: root.addChildren([
      start,
      ...sending,
      reading.addChildren([...open, ...whole, frame.addChildren(framed)]),
    ]),
    history,
    ...search,
    defaultErrorComponent: RootErrorBoundary,
    defaultPendingMs: 150,
    defaultPendingMinMs: 0,
    scrollRestoration: false,
  })
}
