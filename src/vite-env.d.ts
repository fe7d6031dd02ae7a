/// <reference types="vite/client" />

interface ImportMetaEnv {
  readonly VITE_API_ADDRESS?: string
  readonly VITE_REALTIME_HOST?: string
  readonly VITE_REALTIME_KEY?: string
  readonly VITE_REALTIME_PORT?: string
  readonly VITE_STOREFRONT_ADDRESS?: string
  readonly VITE_FONT_SERVICE_ADDRESS?: string
  readonly VITE_RECAPTCHA_SITE_KEY?: string
  readonly VITE_GOOGLE_CLIENT_ID?: string
  readonly VITE_DEFAULT_CURRENCY?: string
  readonly VITE_DEFAULT_LOCALE?: string
}

/** See `scripts/app-release.ts`. */
declare module 'virtual:app-release' {
  const manifest: unknown
  export default manifest
}
