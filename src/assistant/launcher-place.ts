import { remember } from '@/lib/storage'

/** Where this device keeps the launcher's place. */
export const ASSISTANT_HEAD_KEY = 'assistant.head'

/** The launcher's left and top edge in the window. */
export interface Place {
  x: number
  y: number
}

const SIZE = 56
const MARGIN = 16
const HEADER = 72
const PHONE = 768
const PHONE_BAR = 84

/** Keeps it inside the window, clear of the header and of the phone's navigation. */
export function clampPlace({ x, y }: Place): Place {
  const gap = window.innerWidth < PHONE ? PHONE_BAR : MARGIN
  return {
    x: Math.max(MARGIN, Math.min(x, window.innerWidth - SIZE - MARGIN)),
    y: Math.max(HEADER, Math.min(y, window.innerHeight - SIZE - gap)),
  }
}

/** Where it comes to rest when it is let go: at the nearer side. */
export const snapPlace = ({ x, y }: Place) =>
  clampPlace({ x: x + SIZE / 2 < window.innerWidth / 2 ? 0 : window.innerWidth, y })

export function storedPlace(): Place | null {
  try {
    const { x, y } = JSON.parse(localStorage.getItem(ASSISTANT_HEAD_KEY) ?? '{}')
    return Number.isFinite(x) && Number.isFinite(y) ? { x, y } : null
  } catch {
    return null
  }
}

export const storePlace = (place: Place) => remember(ASSISTANT_HEAD_KEY, JSON.stringify(place))
