import { now } from '@/lib/clock'
import { countOf } from '@/lib/count-of'
import { type Amount, toNumber } from '@/lib/money'
import { DAY } from '@/lib/time'
import { config, once } from './format-config'

export { applyFormatConfig, type FormatConfig, useFormatConfig } from './format-config'

/** A date-time object, milliseconds since 1970, or an ISO 8601 text. Exactly YYYY-MM-DD is that day in every zone. */
export type DateValue = Date | number | string | null | undefined

export type TimestampStyle = 'hybrid' | 'table' | 'relative' | 'full'

export const getLocale = () => config.locale

export const getCurrency = () => config.currency

function unlessUnknown<T>(value: T, check: (value: T) => unknown): T | undefined {
  try {
    check(value)
    return value
  } catch {
    return undefined
  }
}

/**
 * The configured locale, or undefined (the device's own) when the browser cannot use it. Browsers write the English of
 * regions that they have no data for, such as Bangladesh, the American way; "en-001" is the world's, day first.
 */
const locale = () =>
  once('locale', () => {
    const known = unlessUnknown(config.locale, Intl.getCanonicalLocales)
    const isGuess = known?.startsWith('en-') && new Intl.DateTimeFormat(known).resolvedOptions().locale === 'en'
    return isGuess ? 'en-001' : known
  })

/** The configured time zone, or undefined (the device's own) when the browser does not know it. */
const zone = () =>
  once('zone', () => unlessUnknown(config.timezone, (timeZone) => new Intl.DateTimeFormat('en', { timeZone })))

// Numbers and money

function formatNumber(value: number, compact: boolean): string {
  if (compact && Math.abs(value) >= 100_000) return `${formatDigits(value / 1000, 0, 1)}k`
  return formatDigits(value, config.decimals, config.decimals)
}

/** A number with at least and at most so many decimals, as the shop writes it. */
export function formatDigits(value: number, least: number, most: number): string {
  if (!locale()) return value.toFixed(most)
  const digits = { minimumFractionDigits: least, maximumFractionDigits: most }
  // Float dust below zero would else read "-0.00".
  const isNothing = Math.abs(value) < 0.5 / 10 ** most
  const make = () => new Intl.NumberFormat(locale(), digits)
  return once(`number ${least} ${most}`, make).format(isNothing ? 0 : value)
}

export const getCurrencySymbol = (currency = config.currency) =>
  once(`currency ${currency}`, () => findSymbol(currency))

function findSymbol(currency: string): string {
  if (currency === 'BDT') return '৳'
  try {
    const parts = new Intl.NumberFormat(locale(), { style: 'currency', currency }).formatToParts(0)
    return parts.find((part) => part.type === 'currency')?.value ?? currency
  } catch {
    return currency
  }
}

/** Money for overviews: short from 100,000 on ("৳123.5k"). */
export function formatCurrency(amount: Amount, currency?: string, { compact = true } = {}): string {
  const number = formatNumber(toNumber(amount), compact)
  const symbol = getCurrencySymbol(currency)
  return config.symbolPosition === 'right' ? `${number} ${symbol}` : symbol + number
}

/** Money to the last digit: for all that is asked for, counted, handed back or printed. */
export const formatExactCurrency = (amount: Amount, currency?: string) =>
  formatCurrency(amount, currency, { compact: false })

/** Whether two amounts are the same to whoever reads them: the shop may write fewer decimals than it reckons with. */
export const readAlike = (one: Amount, other: Amount) =>
  formatExactCurrency(one) === formatExactCurrency(other) ||
  formatExactCurrency(Math.abs(toNumber(one) - toNumber(other))) === formatExactCurrency(0)

/** What the platform charges for is paid in taka, whatever the shop counts in: "৳0.50". */
export const formatTaka = (amount: Amount) => `৳${formatDigits(toNumber(amount), 2, 2)}`

export const formatAmount = (amount: Amount) => formatNumber(toNumber(amount), true)

// Dates and times

const EMPTY = '—'
const DATE: Intl.DateTimeFormatOptions = { year: 'numeric', month: 'short', day: 'numeric' }
const LONG_DATE: Intl.DateTimeFormatOptions = { weekday: 'long', year: 'numeric', month: 'long', day: 'numeric' }
const TIME: Intl.DateTimeFormatOptions = { hour: 'numeric', minute: '2-digit' }

const isCalendarDay = (value: DateValue): boolean => typeof value === 'string' && /^\d{4}-\d{2}-\d{2}$/.test(value)

/** The general reading of dates. A calendar day is its midnight on this device. */
export function readDate(value: DateValue): Date | undefined {
  if (value === null || value === undefined || value === '') return undefined
  const date = new Date(isCalendarDay(value) ? `${value}T00:00:00` : value)
  return Number.isNaN(date.getTime()) ? undefined : date
}

export function formatDate(value: DateValue, fields = DATE): string {
  const date = readDate(value)
  if (!date) return EMPTY
  // Written in the zone in which it was read, a calendar day stays the day that it is.
  const timeZone = isCalendarDay(value) ? undefined : (fields.timeZone ?? zone())
  const make = () => new Intl.DateTimeFormat(locale(), { ...fields, timeZone })
  return once(`date ${timeZone} ${JSON.stringify(fields)}`, make).format(date)
}

export const formatDateTime = (value: DateValue, { seconds = false } = {}) =>
  formatDate(value, { ...DATE, hour: '2-digit', minute: '2-digit', ...(seconds && { second: '2-digit' }) })

const RELATIVE_UNITS = [
  ['year', 31_536_000],
  ['month', 2_592_000],
  ['week', 604_800],
  ['day', 86_400],
  ['hour', 3600],
  ['minute', 60],
  ['second', 1],
] as const

export function formatRelativeTime(value: DateValue): string {
  const date = readDate(value)
  if (!date) return EMPTY
  const seconds = Math.round((date.getTime() - now().getTime()) / 1000)
  const unit = RELATIVE_UNITS.find(([, length]) => length <= Math.abs(seconds))
  // On a slow line the time is known only by some seconds.
  if (!unit || (seconds > 0 && seconds < 60)) return 'just now'
  const [name, length] = unit
  const make = () => new Intl.RelativeTimeFormat(locale(), { numeric: 'auto', style: 'short' })
  return once('relative', make).format(Math.round(seconds / length), name)
}

/** A short label for the eye and the full text for a tooltip. */
export function formatSmartTimestamp(value: DateValue, style: TimestampStyle = 'hybrid') {
  const date = readDate(value)
  if (!date) return { label: typeof value === 'string' && value ? value : EMPTY, full: EMPTY }
  if (isCalendarDay(value)) return { label: formatDate(value), full: formatDate(value, LONG_DATE) }
  const full = formatDate(date, { ...LONG_DATE, ...TIME, second: '2-digit' })
  if (style === 'full') return { label: full, full }
  if (style === 'relative') return { label: formatRelativeTime(date), full }
  return { label: style === 'table' ? tableLabel(date) : hybridLabel(date), full }
}

function tableLabel(date: Date): string {
  const minutes = minutesAgo(date)
  if (minutes === 0) return 'Just now'
  if (minutes > 0 && minutes < 60) return `${minutes}m ago`
  const time = formatDate(date, TIME)
  const day = recentDay(date, 'short')
  if (day) return `${day}, ${time}`
  const { dayOfMonth, month, year } = dateParts(date)
  return `${dayOfMonth} ${month}${year && ` ${year}`} • ${time}`
}

function hybridLabel(date: Date): string {
  const minutes = minutesAgo(date)
  if (minutes === 0) return 'Just now'
  if (minutes > 0 && minutes < 60) return `${countOf(minutes, 'minute')} ago`
  const time = formatDate(date, TIME)
  const day = recentDay(date, 'long')
  if (day) return `${day} at ${time}`
  const { dayOfMonth, month, year } = dateParts(date)
  return `${month} ${dayOfMonth}${year && `, ${year}`} at ${time}`
}

/** Whole minutes since the moment, below zero for one in the future. */
const minutesAgo = (date: Date) => Math.floor((now().getTime() - date.getTime()) / 60_000)

/** "Today", "Yesterday", the weekday of a moment in the last seven days, or nothing. */
function recentDay(date: Date, weekday: 'short' | 'long'): string | undefined {
  const days = daysAgo(dayOf(date))
  if (days === 0) return 'Today'
  if (days === 1) return 'Yesterday'
  const minutes = minutesAgo(date)
  return minutes >= 0 && minutes < 7 * 24 * 60 ? formatDate(date, { weekday }) : undefined
}

/** The year is left out, as the empty text, while it is the current one. */
function dateParts(date: Date) {
  const year = formatDate(date, { year: 'numeric' })
  return {
    dayOfMonth: formatDate(date, { day: 'numeric' }),
    month: formatDate(date, { month: 'short' }),
    year: year === formatDate(now(), { year: 'numeric' }) ? '' : year,
  }
}

/** YYYY-MM-DDThh:mm:ss in a time zone, by default the device's. Swedish writes dates this way. */
export function localText(date: Date, timeZone?: string): string {
  const make = () => new Intl.DateTimeFormat('sv-SE', { dateStyle: 'short', timeStyle: 'medium', timeZone })
  return once(`local ${timeZone}`, make).format(date).replace(' ', 'T')
}

/** What the shop's clocks show now, without a zone. */
export const shopNow = () => localText(now(), zone())

/** The calendar day on which the shop places a moment. */
const dayOf = (date: Date) => localText(date, zone()).slice(0, 10)

/** The same for whatever names a moment or a day; undefined for what names none. */
export function shopDay(value: DateValue): string | undefined {
  const date = readDate(value)
  return isCalendarDay(value) ? String(value) : date && dayOf(date)
}

const daysBetween = (from: string, to: string) => (Date.parse(to) - Date.parse(from)) / DAY

const daysAgo = (day: string) => daysBetween(day, dayOf(now()))

/** The heading of a calendar day in a list grouped by days. */
export function dayLabel(day: string): string {
  if (!isCalendarDay(day) || !readDate(day)) return day
  const days = daysAgo(day)
  if (days === 0) return 'Today'
  return days === 1 ? 'Yesterday' : formatDate(day)
}

/** Puts an entry that the user dated at the time of day at which it was recorded, as a date-time without a zone. */
export function combineDateAndTime(day: string | null | undefined, timestamp: string | null | undefined): string {
  if (!day || !timestamp) return day || timestamp || ''
  const recorded = readDate(timestamp)
  const time = /T(\d\d:\d\d(:\d\d)?)/.exec(timestamp)?.[1]
  if (!recorded || !time || !isCalendarDay(day)) return timestamp
  recorded.setDate(recorded.getDate() + daysBetween(dayOf(recorded), day))
  return localText(recorded).slice(0, `${day}T${time}`.length)
}

// Words

/** A number of this country the way it is dialled here, "01712-345678"; any other as it is stored. */
export const formatPhone = (phone: string) => phone.replace(/^\+?880(1\d{3})(\d{6})$/, '0$1-$2')

const PAYMENT_METHODS: Record<string, string> = {
  cash: 'Cash',
  cod: 'Cash on delivery',
  card: 'Card',
  bkash: 'bKash',
  sslcommerz: 'SSLCommerz',
  nagad: 'Nagad',
  manual: 'Manual',
  online: 'Online',
  bank: 'Bank',
}

export const paymentMethodLabel = (method: string) => PAYMENT_METHODS[method] ?? method

export function categoryLabel(category: string | null | undefined): string {
  if (!category) return 'Uncategorized'
  if (category.toLowerCase() === 'cogs') return 'COGS'
  return category.replace(/[_-]/g, ' ').replace(/[a-z0-9]+/gi, capitalise)
}

const capitalise = (word: string) =>
  word.toLowerCase() === 'pos' ? 'POS' : word.charAt(0).toUpperCase() + word.slice(1).toLowerCase()
