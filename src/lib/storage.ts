/** Some browsers keep nothing for a site, by their user's wish. What should be kept then lasts as long as the page. */
function keepsNothing() {
  try {
    return !window.localStorage
  } catch {
    return true
  }
}

if (typeof window !== 'undefined' && keepsNothing()) {
  for (const name of ['localStorage', 'sessionStorage']) {
    const kept = new Map<string, string>()
    Object.defineProperty(window, name, {
      value: {
        getItem: (key: string) => kept.get(key) ?? null,
        setItem: (key: string, text: string) => void kept.set(key, text),
        removeItem: (key: string) => void kept.delete(key),
      },
    })
  }
}

/** Keeps a choice of this device; null forgets it. Where there is no room left, it lasts as long as the page. */
export function remember(key: string, choice: string | number | null) {
  try {
    if (choice === null) localStorage.removeItem(key)
    else localStorage.setItem(key, String(choice))
  } catch {
    // The next page load begins without it.
  }
}
