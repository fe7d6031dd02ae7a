import { useCallback, useMemo, useState } from 'react'
import { useLiveTheme } from '@/data/storefront'
import { type ThemeSettings, toThemeSettings } from '@/data/theme-settings'

/**
 * The live theme with what this visit has changed, which stays here until it is published. Only the changes are kept:
 * whatever others publish meanwhile shows through, and is not taken back.
 */
export function useThemeEdits() {
  const [openedAt] = useState(Date.now)
  const read = useLiveTheme()
  const stored = useMemo(() => toThemeSettings(read.data?.settings), [read.data])
  const [changes, setChanges] = useState<Partial<ThemeSettings>>({})
  const settings = useMemo(() => ({ ...stored, ...changes }), [stored, changes])

  const change = useCallback((next: Partial<ThemeSettings>) => setChanges((now) => ({ ...now, ...next })), [])
  const discard = useCallback(() => setChanges({}), [])

  return {
    read,
    /** What was cached earlier may be outdated: editing waits for a read of this opening. */
    isReady: read.data !== undefined && read.dataUpdatedAt >= openedAt,
    theme: read.data ?? null,
    settings,
    /** Takes the keys that have changed. */
    change,
    discard,
    /** A value that was changed back is no change. */
    isDirty: JSON.stringify(settings) !== JSON.stringify(stored),
  }
}
