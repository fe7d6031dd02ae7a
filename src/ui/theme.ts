import { useSyncExternalStore } from 'react'
import { createListeners } from '@/lib/listeners'
import { remember } from '@/lib/storage'

export type Theme = 'light' | 'dark'

const KEY = 'theme'
const { subscribe, tell } = createListeners()

const current = (): Theme => (document.documentElement.classList.contains('dark') ? 'dark' : 'light')

function toggle() {
  const theme = current() === 'dark' ? 'light' : 'dark'
  document.documentElement.classList.toggle('dark', theme === 'dark')
  remember(KEY, theme)
  tell()
}

/** The page's colour scheme. The class "dark" on the root element is its one source of truth. */
export const useTheme = () => ({ theme: useSyncExternalStore(subscribe, current, (): Theme => 'light'), toggle })

/** True when this device's user chose the dark scheme. */
export const prefersDark = () => localStorage.getItem(KEY) === 'dark'
