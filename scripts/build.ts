import { mkdir, readFile, writeFile } from 'node:fs/promises'
import { dirname, join, resolve } from 'node:path'
import { pathToFileURL } from 'node:url'
import { build } from 'vite'

type Prerender = typeof import('../src/prerender')

/** The program for browsers in `dist/`, with one HTML file per fixed address; what runs in Node goes to `build/`. */
export default async function buildAll() {
  await build({ logLevel: 'warn' })
  await build({
    logLevel: 'warn',
    build: {
      ssr: true,
      outDir: 'build',
      copyPublicDir: false,
      rollupOptions: { input: { prerender: 'src/prerender.tsx', platform: 'platform/platform.ts' } },
    },
  })

  const { fixedAddresses, renderPage } = (await import(pathToFileURL(resolve('build/prerender.js')).href)) as Prerender
  const empty = await readFile('dist/index.html', 'utf8')
  // Addresses with a variable part, such as invitations, get this page from the host.
  await writeFile('dist/404.html', empty)
  for (const address of fixedAddresses) {
    const file = join('dist', address, 'index.html')
    await mkdir(dirname(file), { recursive: true })
    await writeFile(file, empty.replace('<!--page-->', await renderPage(address)))
  }
  console.log(`Built ${fixedAddresses.length} pages into dist/`)
}
