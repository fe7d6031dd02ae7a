import { useEffect, useState } from 'react'

const fails = (link: string) =>
  new Promise<boolean>((resolve) => {
    const picture = new Image()
    picture.onload = () => resolve(false)
    picture.onerror = () => resolve(true)
    picture.src = link
  })

/** The links that the browser can't show as pictures. It tries them again when the list of links has changed. */
export function useBrokenLinks(links: string[]) {
  const [broken, setBroken] = useState<string[]>([])
  const list = links.join('\n')
  useEffect(() => {
    if (!list) return
    let wanted = true
    const tried = [...new Set(list.split('\n'))]
    void Promise.all(tried.map(fails)).then((failed) => {
      const found = tried.filter((_, at) => failed[at])
      if (wanted) setBroken((before) => (before.join('\n') === found.join('\n') ? before : found))
    })
    return () => {
      wanted = false
    }
  }, [list])
  return broken
}
