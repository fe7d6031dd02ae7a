import type { Plugin } from 'vite'

/**
 * In tests, whatever asks without a platform reaches the test server, whose clock is the real one. It keeps that to itself:
 * the page is shared, and would go on with it in another test.
 */
export const hiddenTime = (): Plugin => ({
  name: 'hidden-time',
  configureServer({ middlewares }) {
    if (!process.env.VITEST) return
    middlewares.use((_, response, next) => {
      response.sendDate = false
      next()
    })
  },
})
