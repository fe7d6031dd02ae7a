import { useEffect } from 'react'
import { getToken } from '@/lib/session'
import { remember } from '@/lib/storage'
import { version } from '@/lib/version'

const PAUSE = 20_000
const KEPT = 'kept_version'

/** Asks for a script as a page does it. Some hosts name the asking page in their answer, and another way would miss it. */
async function fetchScript(file: string) {
  const link = document.createElement('link')
  // Safari has no prefetch, and would not even say so: the first file would be awaited for ever.
  const rel = link.relList.supports('prefetch') ? 'prefetch' : 'modulepreload'
  Object.assign(link, { rel, as: 'script', crossOrigin: '', href: `/${file}` })
  try {
    await new Promise((resolve, reject) => {
      Object.assign(link, { onload: resolve, onerror: reject })
      document.head.append(link)
    })
  } finally {
    link.remove()
  }
}

/** Lets the browser's cache have all code of this build. It is read from there when it is needed. */
async function fetchCode() {
  const build = version()
  if (!build || localStorage.getItem(KEPT) === build) return
  const files: string[] = await (await fetch(`/assets/files-${build}.json`)).json()
  // One after another, so that whatever the user asks for goes first.
  for (const file of files) await fetchScript(file)
  remember(KEPT, build)
}

function savesData() {
  const { connection } = navigator as Navigator & { connection?: { saveData: boolean; type?: string } }
  // All of it is a megabyte, which costs money on a phone's own line. An iPhone doesn't say which line it has.
  if (!connection) return Math.min(screen.width, screen.height) < 600
  return connection.saveData || connection.type === 'cellular'
}

/**
 * A dashboard stays open all day, and the next version takes the place of this one at its host. What has not been opened
 * by then, such as the calendar of a half-filled form, must still open.
 */
export function useKeptCode() {
  useEffect(() => {
    let pause = PAUSE
    let timer = setTimeout(keep, pause)
    async function keep() {
      try {
        // Customers who look at their receipt need no more than that.
        if (getToken() && !savesData()) await fetchCode()
      } catch {
        pause *= 2
        timer = setTimeout(keep, pause)
      }
    }
    return () => clearTimeout(timer)
  }, [])
}
