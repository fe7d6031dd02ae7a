import { useCallback, useMemo, useState } from 'react'
import { unfinishedPart, useLiveTheme } from '@/data/storefront/storefront'
import { type ThemeSettings, toThemeSettings } from '@/data/storefront/theme-settings'

/** A value that was changed back is no change. */
const changedKeys = (stored: ThemeSettings, edited: Partial<ThemeSettings>): Partial<ThemeSettings> =>
  Object.fromEntries(
    Object.entries(edited).filter(
      ([key, value]) => JSON.stringify(value) !== JSON.stringify(stored[key as keyof ThemeSettings]),
    ),
  )

/**
 * The live theme with what this visit has changed, which stays here until it is published. Only the changes are kept:
 * whatever others publish meanwhile shows through, and is not taken back.
 */
export function useThemeEdits() {
  const [openedAt] = useState(Date.now)
  const read = useLiveTheme()
  const stored = useMemo(() => toThemeSettings(read.data?.settings), [read.data])
  const [edited, setEdited] = useState<Partial<ThemeSettings>>({})
  const changes = useMemo(() => changedKeys(stored, edited), [stored, edited])
  const settings = useMemo(() => ({ ...stored, ...changes }), [stored, changes])

  // A preset brings the whole record: what it leaves as it is stays open to what others publish.
  const change = useCallback(
    (next: Partial<ThemeSettings>) => setEdited((now) => changedKeys(stored, { ...now, ...next })),
    [stored],
  )
  const discard = useCallback(() => setEdited({}), [])
  const settle = useCallback(() => setEdited(unfinishedPart(settings)), [settings])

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
    /** The changes are live. */
    settle,
    isDirty: Object.keys(changes).length > 0,
  }
}

/** The theme that unpublished changes belong to, though another one may be live by now. */
export function useEditedTheme({ theme }: ThemeEdits, isDirty: boolean) {
  const [edited, setEdited] = useState(theme?.id)
  if (!isDirty && edited !== theme?.id) setEdited(theme?.id)
  return edited
}

export type ThemeEdits = ReturnType<typeof useThemeEdits>
