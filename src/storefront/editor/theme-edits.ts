import { useCallback, useMemo, useState } from 'react'
import { differ } from '@/data/lay-over'
import { applyThemeChanges, type ThemeChanges } from '@/data/storefront/theme-changes'
import { type ThemeSettings, toThemeSettings } from '@/data/storefront/theme-settings'
import { publishedForm, unfinishedPart, useLiveTheme } from '@/data/storefront/themes'

const NONE: ThemeChanges = { from: {}, to: {} }

const partOf = (settings: Partial<ThemeSettings>, like: Partial<ThemeSettings>): Partial<ThemeSettings> =>
  Object.fromEntries(Object.keys(like).map((key) => [key, settings[key as keyof ThemeSettings]]))

/** Drops what is no change, such as a value that was changed back or that is live by now. */
function stillChanged(changes: ThemeChanges, stored: ThemeSettings): ThemeChanges {
  const wanted = applyThemeChanges(changes, stored)
  const keys = (Object.keys(changes.to) as (keyof ThemeSettings)[]).filter((key) => differ(wanted[key], stored[key]))
  const to = Object.fromEntries(keys.map((key) => [key, changes.to[key]]))
  return { from: partOf(changes.from, to), to }
}

/**
 * The live theme with what this visit has changed, which stays here until it is published. Only the changes are kept:
 * whatever others publish meanwhile shows through, and is not taken back. A list that was changed stands still until it
 * is published, since its editors know its entries by their places; then the entries of both are brought together.
 */
export function useThemeEdits() {
  const [openedAt] = useState(Date.now)
  const read = useLiveTheme()
  const stored = useMemo(() => toThemeSettings(read.data?.settings), [read.data])
  const [edited, setEdited] = useState(NONE)
  const changes = useMemo(() => stillChanged(edited, stored), [stored, edited])
  const settings = useMemo(() => ({ ...stored, ...changes.to }), [stored, changes])

  // A preset brings the whole record: what it leaves as it is stays open to what others publish.
  const change = useCallback(
    (next: Partial<ThemeSettings>) =>
      setEdited((now) => {
        const { from, to } = stillChanged(now, stored)
        return stillChanged({ from: { ...partOf(stored, next), ...from }, to: { ...to, ...next } }, stored)
      }),
    [stored],
  )
  const discard = useCallback(() => setEdited(NONE), [])
  const settle = useCallback((published: ThemeSettings) => {
    const to = unfinishedPart(published)
    setEdited({ from: partOf(publishedForm(published), to), to })
  }, [])

  return {
    read,
    /** What was cached earlier may be outdated: editing waits for a read of this opening. */
    isReady: read.data !== undefined && read.dataUpdatedAt >= openedAt,
    theme: read.data ?? null,
    settings,
    /** What differs from the live theme, to be published. */
    changes,
    /** Takes the keys that have changed. */
    change,
    discard,
    /** The changes are live; what was unfinished stays. */
    settle,
    isDirty: Object.keys(changes.to).length > 0,
  }
}

/** The theme that unpublished changes belong to, though another one may be live by now. */
export function useEditedTheme({ theme }: ThemeEdits, isDirty: boolean) {
  const [edited, setEdited] = useState(theme?.id)
  if (!isDirty && edited !== theme?.id) setEdited(theme?.id)
  return edited
}

export type ThemeEdits = ReturnType<typeof useThemeEdits>
