import type { TrackingConnection, TrackingProvider } from '@/data/settings/tracking'

interface TrackingField {
  key: string
  label: string
  placeholder: string
  hint: string
  optional?: boolean
}

export interface TrackingEntry {
  provider: TrackingProvider
  name: string
  blurb: string
  fields: TrackingField[]
  /** Where the account itself shows what arrives. */
  check: { href: (config: TrackingConnection['config']) => string; label: string; note: string }
}

/** The accounts that a storefront can report to, in the order of the page. */
export const TRACKING_PROVIDERS: TrackingEntry[] = [
  {
    provider: 'meta',
    name: 'Meta Pixel + Conversions API',
    blurb:
      'Tells Facebook and Instagram which of your ads led to a real sale, so you can stop paying for the ones that do not.',
    fields: [
      {
        key: 'pixel_id',
        label: 'Pixel ID',
        placeholder: '123456789012345',
        hint: 'Events Manager → Data Sources. Digits only.',
      },
      {
        key: 'test_event_code',
        label: 'Test event code',
        placeholder: 'TEST12345',
        hint: 'Only for the Test Events tab in Events Manager. Clear it once you have seen events arrive.',
        optional: true,
      },
    ],
    check: {
      href: ({ pixel_id }) =>
        `https://business.facebook.com/events_manager2/list/dataset/${encodeURIComponent(String(pixel_id))}/test_events`,
      label: 'Open Events Manager → Test Events',
      note: 'Events appear within seconds. Add a Test Event Code above to see them here.',
    },
  },
  {
    provider: 'ga4',
    name: 'Google Analytics 4',
    blurb: 'Shows where your storefront visitors come from and what they look at, in your own Analytics account.',
    fields: [
      {
        key: 'measurement_id',
        label: 'Measurement ID',
        placeholder: 'G-XXXXXXX',
        hint: 'Google Analytics → Admin → Data streams → your web stream.',
      },
    ],
    check: {
      href: () => 'https://analytics.google.com/analytics/web/#/realtime',
      label: 'Open Google Analytics → Realtime',
      note: 'Events appear within about 30 seconds.',
    },
  },
  {
    provider: 'gtm',
    name: 'Google Tag Manager',
    blurb: 'Runs your own Tag Manager container on the storefront, so you can add tags yourself without a developer.',
    fields: [
      {
        key: 'container_id',
        label: 'Container ID',
        placeholder: 'GTM-XXXXXXX',
        hint: 'Shown at the top right of your Tag Manager workspace.',
      },
    ],
    check: {
      href: () => 'https://tagmanager.google.com/',
      label: 'Open Tag Manager → Preview',
      note: 'Remember: a container with no tags inside it sends nothing on its own.',
    },
  },
  {
    provider: 'google_ads',
    name: 'Google Ads',
    blurb: 'Reports storefront purchases back to Google Ads, so your campaigns can bid on what actually sells.',
    fields: [
      {
        key: 'conversion_id',
        label: 'Conversion ID',
        placeholder: 'AW-XXXXXXXXX',
        hint: 'Google Ads → Goals → Conversions → your action → Tag setup.',
      },
      {
        key: 'conversion_label',
        label: 'Conversion label',
        placeholder: 'abcDEF_ghiJKL',
        hint: 'From the same tag setup screen, next to the conversion ID.',
      },
    ],
    check: {
      href: () => 'https://ads.google.com/aw/conversions',
      label: 'Open Google Ads → Conversions',
      note: 'Can read "No recent conversions" for up to 24 hours. That is normal, not a fault.',
    },
  },
]
