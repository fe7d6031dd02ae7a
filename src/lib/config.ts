/** Build settings. Everything about the shop itself is in its settings record on the server. */
const env = import.meta.env

/** Scheme and host of the platform's API. Empty means the host that serves the dashboard. */
export const API_ADDRESS = (env.VITE_API_ADDRESS ?? '').replace(/\/+$/, '')

/** Host of the real-time server. Empty means the host that serves the dashboard. */
export const REALTIME_HOST = env.VITE_REALTIME_HOST ?? ''
/** Names the application to the real-time server; it is public, like every build setting. */
export const REALTIME_KEY = env.VITE_REALTIME_KEY ?? ''
export const REALTIME_PORT = Number(env.VITE_REALTIME_PORT) || 8086

/** One or more addresses of the public storefront; the first is the base of every storefront link. */
export const STOREFRONT_ADDRESSES = (env.VITE_STOREFRONT_ADDRESS ?? '').split(/[\s,]+/).filter(Boolean)

/** An outside service for the fonts of printed documents. Without one they come with the dashboard. */
export const FONT_SERVICE_ADDRESS = (env.VITE_FONT_SERVICE_ADDRESS ?? '').replace(/\/+$/, '')

export const RECAPTCHA_SITE_KEY = env.VITE_RECAPTCHA_SITE_KEY ?? ''
export const GOOGLE_CLIENT_ID = env.VITE_GOOGLE_CLIENT_ID ?? ''

/** How money and dates are written until the shop's own settings have arrived. */
export const DEFAULT_CURRENCY = env.VITE_DEFAULT_CURRENCY || 'BDT'
export const DEFAULT_LOCALE = env.VITE_DEFAULT_LOCALE || 'en-BD'
