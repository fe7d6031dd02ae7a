import { expect, test } from 'vitest'
import { THEME_DEFAULTS, type ThemeSettings } from '@/data/storefront/theme-settings'
import { announcementMessages, announcementStatus } from './announcement'

const DELIVERY = 'Home delivery across Bangladesh'
const PAYMENT = 'Cash on delivery & bKash'

test.each<[string, Partial<ThemeSettings>, string[], string]>([
  ['nothing', {}, [DELIVERY, PAYMENT], '2 messages · fixed'],
  ['the middle', { topbar_center: ' Eid sale ' }, [DELIVERY, 'Eid sale', PAYMENT], '3 messages · fixed'],
  ['spaces first', { topbar_left: '  ', topbar_mode: 'marquee' }, [PAYMENT], '1 message · scrolling'],
  ['spaces only', { topbar_left: ' ', topbar_right: ' ' }, [], 'Nothing to say yet — the strip stays hidden'],
  ['a strip that is off', { topbar_enabled: false }, [DELIVERY, PAYMENT], 'Hidden — your wording is kept'],
])('with %s written, the strip says what is left and how it stands', (_, written, messages, status) => {
  const theme = { ...THEME_DEFAULTS, ...written }
  expect(announcementMessages(theme)).toEqual(messages)
  expect(announcementStatus(theme)).toBe(status)
})
