import { mkdir, readFile, rm, writeFile } from 'node:fs/promises'
import { dirname, join, resolve } from 'node:path'
import { pathToFileURL } from 'node:url'
import { build, type Manifest } from 'vite'

type Prerender = typeof import('../src/prerender')

/** Answers, for an address, the built scripts of its screen, so that a page can ask for them at once. */
async function readScreens() {
  const manifest = JSON.parse(await readFile('dist/.vite/manifest.json', 'utf8')) as Manifest
  const table = await readFile('src/routes.tsx', 'utf8')
  const screens = new Map(
    [...table.matchAll(/'(\/[^']*)': \(\) => import\('@\/([^']+)'\)/g)].map(([, path, file]) => [
      path,
      `src/${file}.tsx`,
    ]),
  )
  const scriptsOf = (module: string, seen = new Set<string>()): Set<string> => {
    if (!manifest[module] || seen.has(manifest[module].file)) return seen
    seen.add(manifest[module].file)
    for (const needed of manifest[module].imports ?? []) scriptsOf(needed, seen)
    return seen
  }
  return (address: string) => {
    const frame = address.startsWith('/dashboard') ? scriptsOf('src/shell/dashboard-layout.tsx') : []
    return new Set([...frame, ...scriptsOf(screens.get(address) ?? '')])
  }
}

/** One HTML file per fixed address, holding what the page shows before any script has run. */
async function writePages() {
  const { fixedAddresses, renderPage } = (await import(pathToFileURL(resolve('build/prerender.js')).href)) as Prerender
  const screenScripts = await readScreens()
  const empty = await readFile('dist/index.html', 'utf8')
  // Addresses with a variable part, such as invitations, get this page from the host.
  await writeFile('dist/404.html', empty)

  for (const address of fixedAddresses) {
    const preloads = [...screenScripts(address)]
      .filter((file) => !empty.includes(file))
      .map((file) => `<link rel="modulepreload" crossorigin href="/${file}">`)
    const page = empty
      .replace('</head>', `${preloads.join('')}</head>`)
      .replace('<!--page-->', await renderPage(address))
    const file = join('dist', address, 'index.html')
    await mkdir(dirname(file), { recursive: true })
    await writeFile(file, page)
  }
  return fixedAddresses.length
}

/** The program for browsers goes to `dist/`, what runs in Node to `build/`. */
export default async function buildAll() {
  await build({ logLevel: 'warn' })
  await build({
    logLevel: 'warn',
    build: {
      ssr: true,
      outDir: 'build',
      copyPublicDir: false,
      manifest: false,
      rollupOptions: { input: { prerender: 'src/prerender.tsx', platform: 'platform/platform.ts' } },
    },
  })
  const pages = await writePages()
  await rm('dist/.vite', { recursive: true })
  console.log(`Built ${pages} pages into dist/`)
}
