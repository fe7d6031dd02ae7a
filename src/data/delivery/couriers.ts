/*
 * Reads the list of couriers and carries out each change to one: creating, editing, deleting,
 * connecting it to its service, and revealing or renewing its secrets. The list is read under the
 * key 'couriers', and the changes that alter what it shows pass that same key to useChange. A
 * courier is created first and connected afterwards, since connecting needs the id that the server
 * has given it.
 */
import { useQuery } from '@tanstack/react-query'
import { type ChangeWords, type List, type One, useChange } from '@/data/query'
import { get, post, put, remove } from '@/lib/api'
import { type CourierProvider, providerLabel } from './delivery-couriers'

export interface Courier {
  id: number
  name: string
  type: 'internal' | CourierProvider
  /** Null for a courier of the shop's own, and for a service until its first connection. */
  provider: CourierProvider | null
  phone: string | null
  is_active: boolean
  /** The service has accepted the credentials. */
  is_connected: boolean
}

/**
 * The phone may be left out altogether, which is not the same as sending null for it.
 */
export type CourierInput = Pick<Courier, 'name' | 'type' | 'is_active'> & Partial<Pick<Courier, 'phone'>>

const COURIERS = [['couriers']]

export const useCouriers = () =>
  useQuery({ queryKey: ['couriers'], queryFn: () => get<List<Courier>>('/v1/delivery/couriers') })

/**
 * The request_key comes from useChange and travels in the body beside the courier's own fields.
 */
export const useCreateCourier = () =>
  useChange(
    (body: CourierInput, request_key) => post<One<Courier>>('/v1/delivery/couriers', { ...body, request_key }),
    COURIERS,
    { failed: 'Save failed' },
  )

export const useUpdateCourier = () =>
  useChange(
    ({ id, body }: { id: number; body: CourierInput }) => put<One<Courier>>(`/v1/delivery/couriers/${id}`, body),
    COURIERS,
    { failed: 'Save failed' },
  )

/**
 * The caller's words are spread last, so a `done` or `failed` given here replaces the default one
 * and the other stays.
 */
export const useDeleteCourier = (words?: ChangeWords<number, unknown>) =>
  useChange((id: number) => remove(`/v1/delivery/couriers/${id}`), COURIERS, {
    done: 'Courier deleted',
    failed: 'Delete failed',
    ...words,
  })

/** Field key to value, as the service's form names them. */
export type CourierCredentials = Record<string, string>

/** Stores the credentials once the service has accepted them in a live call. */
export const useTestCourierConnection = () =>
  useChange(
    ({ id, ...body }: { id: number; provider: CourierProvider; credentials: CourierCredentials }) =>
      post<One<Courier>>(`/v1/delivery/couriers/${id}/connect`, body),
    COURIERS,
    { done: (_, { provider }) => `Connected to ${providerLabel(provider)}`, failed: 'Save failed', secret: true },
  )

/**
 * Goes through useChange although it alters no courier, so the credentials are fetched only on
 * demand and not under a query key of their own.
 */
export const useRevealCourierCredentials = (failed = 'Failed to reveal credentials') =>
  useChange(
    (id: number) => post<One<{ credentials: CourierCredentials }>>(`/v1/delivery/couriers/${id}/reveal-credentials`),
    [],
    { failed, secret: true },
  )

/**
 * No key is passed because a Courier doesn't carry the secret; the new one reaches the caller only
 * in this answer.
 */
export const useResetCourierWebhookSecret = () =>
  useChange(
    (id: number) => post<One<{ webhook_secret: string }>>(`/v1/delivery/couriers/${id}/reset-webhook-secret`),
    [],
    {
      done: 'New secret generated — update it in your courier dashboard',
      failed: 'Failed to reset secret',
      secret: true,
    },
  )
