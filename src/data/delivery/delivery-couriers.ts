/*
 * Holds the courier services on offer and the credentials that each one needs. The list is the
 * single source: the type of a provider is derived from it, and the table of fields is keyed by
 * that type, so a service added to the list fails to compile until its fields are given.
 */
import type { CredentialField } from '@/data/settings/credentials'

/** The courier services that can be connected, in the order in which they are offered. */
export const COURIER_PROVIDERS = [
  { value: 'pathao', label: 'Pathao' },
  { value: 'steadfast', label: 'Steadfast' },
  { value: 'redx', label: 'RedX' },
  { value: 'carrybee', label: 'Carrybee' },
] as const

/**
 * Relies on the `as const` above; without it this would widen to string and the table of fields
 * would accept gaps.
 */
export type CourierProvider = (typeof COURIER_PROVIDERS)[number]['value']

/**
 * Takes any string and gives back what it doesn't know: 'redx' becomes 'RedX', while 'internal'
 * stays 'internal'.
 */
export const providerLabel = (provider: string) =>
  COURIER_PROVIDERS.find(({ value }) => value === provider)?.label ?? provider

/** What each service asks for before it can be connected, in form order. */
export const COURIER_PROVIDER_FIELDS: Record<CourierProvider, CredentialField[]> = {
  pathao: [
    { key: 'client_id', label: 'Client ID', secret: false },
    { key: 'client_secret', label: 'Client secret', secret: true },
    {
      key: 'store_id',
      label: 'Store ID (optional — from your Pathao merchant dashboard)',
      secret: false,
      optional: true,
    },
  ],
  steadfast: [
    { key: 'api_key', label: 'API key', secret: false },
    { key: 'secret_key', label: 'Secret key', secret: true },
  ],
  redx: [
    { key: 'access_token', label: 'Access token', secret: true },
    {
      key: 'pickup_store_id',
      label: 'Pickup store ID (optional — only if you use a non-default pickup point)',
      secret: false,
      optional: true,
    },
  ],
  carrybee: [
    { key: 'client_id', label: 'Client ID', secret: false },
    { key: 'client_secret', label: 'Client secret', secret: true },
    { key: 'client_context', label: 'Client context', secret: false },
    {
      key: 'store_id',
      label: 'Store ID (optional — from your Carrybee merchant dashboard)',
      secret: false,
      optional: true,
    },
  ],
}
