export type TrackingProvider = 'meta' | 'ga4' | 'gtm' | 'google_ads'

/** A shop's own account with an advertising or analytics service, to which its storefront reports. */
export interface TrackingConnection {
  provider: TrackingProvider
  enabled: boolean
  /** Whether the platform holds all that the service needs. */
  configured: boolean
  /** The service's ids by their names, and what else was chosen for it. */
  config: Record<string, string | boolean>
  has_access_token: boolean
  /** The last characters of the token, which itself never comes back. */
  access_token_hint: string | null
  /** When the service last took an event from the platform itself. */
  last_event_at: string | null
}
