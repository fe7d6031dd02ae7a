import { readdirSync, readFileSync } from 'node:fs'

/** What changes a page for good: stand-ins for modules, the phone's plugins, and a service worker. */
const CHANGES_PAGE = /vi\.mock\(|'tests\/phone'|serviceWorker/

/** The tests that can't share a page with others. */
export const findTestsAlone = () =>
  ['src', 'platform', 'tests'].flatMap((folder) =>
    readdirSync(folder, { recursive: true, encoding: 'utf8' })
      .filter((file) => /\.test\.tsx?$/.test(file))
      .map((file) => `${folder}/${file.replaceAll('\\', '/')}`)
      .filter((file) => CHANGES_PAGE.test(readFileSync(file, 'utf8'))),
  )
