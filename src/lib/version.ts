import { browser } from './browser'

const META = /<meta name="version" content="(\w+)"/

/** The build that this page belongs to; the development server has none. */
export const version = () => document.querySelector<HTMLMetaElement>('meta[name="version"]')?.content

/** Whether the host serves another build by now. Any other page, such as that of a Wi-Fi login, says nothing about it. */
async function isOutdated() {
  const mine = version()
  if (!mine) return false
  const page = await fetch(window.location.href, { cache: 'no-store' }).then((answer) => answer.text())
  return (META.exec(page)?.[1] ?? mine) !== mine
}

/** How long a user may think about staying for the sake of unsaved work. */
const LEAVING = 5000

/** Loads a page's code. Where only a newer build has it, the address opens in that one, since the last page is left already. */
export const loadPage =
  <Module>(load: () => Promise<Module>) =>
  () =>
    load().catch(async (error) => {
      if (await isOutdated().catch(() => false)) {
        browser.reload()
        await new Promise((resolve) => setTimeout(resolve, LEAVING))
      }
      throw error
    })
