import { build, type Plugin, type Rolldown } from 'vite'

const FILE = 'push-worker.js'

/** Everything in one plain script: browsers differ in what a worker may import. */
async function bundle() {
  const outputs = await build({
    configFile: false,
    logLevel: 'error',
    publicDir: false,
    build: {
      write: false,
      target: 'es2022',
      lib: { entry: 'src/lib/push-worker.ts', formats: ['iife'], name: 'worker' },
    },
  })
  return (outputs as Rolldown.RolldownOutput[])[0].output[0].code
}

/** Puts the push worker at the site's root, under a name that never changes, so that it answers for every page. */
export function pushWorker(): Plugin {
  return {
    name: 'push-worker',
    configureServer(server) {
      server.middlewares.use(`/${FILE}`, async (_request, response) => {
        response.setHeader('Content-Type', 'text/javascript')
        response.end(await bundle())
      })
    },
    async generateBundle() {
      if (this.environment.name === 'client') this.emitFile({ type: 'asset', fileName: FILE, source: await bundle() })
    },
  }
}
