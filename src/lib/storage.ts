/** Some browsers keep nothing for a site, by their user's wish. What should be kept then lasts as long as the page. */
function keepsNothing() {
  try {
    return !window.localStorage
  } catch {
    return true
  }
}

if (typeof window !== 'undefined' && keepsNothing()) {
  const kept = new Map<string, string>()
  Object.defineProperty(window, 'localStorage', {
    value: {
      getItem: (key: string) => kept.get(key) ?? null,
      setItem: (key: string, text: string) => void kept.set(key, text),
      removeItem: (key: string) => void kept.delete(key),
    },
  })
}
