import { useRef } from 'react'
import { ApiError, get, post, put, remove } from '@/lib/api'
import type { DeliveryMethodInput, ShippingZone, ZoneInput } from './delivery'
import { type List, type One, useChange } from './query'

/** One delivery charge of a zone that is being edited. */
export interface ChargeDraft extends Omit<DeliveryMethodInput, 'shipping_zone_id'> {
  /** Its own for good; by it the charge is known before the server has given it an id. */
  key: string
  /** Absent for a new one. */
  id?: number
}

export interface ZoneDraft {
  key: string
  /** Absent for a new one. */
  id?: number
  zone: ZoneInput
  charges: ChargeDraft[]
  /** Charges that are no longer wanted. */
  removed: Pick<ChargeDraft, 'key' | 'id'>[]
  /** Locations that leave another zone for this one. */
  moved: number[]
}

/** Waits for the end of all, so that none is forgotten when another one fails. */
async function all(requests: Promise<unknown>[]) {
  const failed = (await Promise.allSettled(requests)).find((result) => result.status === 'rejected')
  if (failed) throw failed.reason
}

/**
 * Saves a zone with its charges. A save that has failed midway can be repeated, also with other values: what an earlier
 * try has created is changed, or deleted, and nothing is done twice.
 */
export function useSaveZone() {
  /** The ids of what was created, by its key; null while its answer is missing. */
  const created = useRef(new Map<string, number | null>())

  const store = async (path: string, { key, id }: Pick<ChargeDraft, 'key' | 'id'>, body: object) => {
    const before = id ?? created.current.get(key)
    if (before === undefined) created.current.set(key, null)
    const known = before ?? (await post<One<{ id: number }>>(path, { ...body, request_key: key })).data.id
    if (!id) created.current.set(key, known)
    // After a lost answer the server holds what was sent at first.
    if (before !== undefined) await put(`${path}/${known}`, body)
    return known
  }

  const discard = async ({ key, id = created.current.get(key) ?? undefined }: Pick<ChargeDraft, 'key' | 'id'>) => {
    if (!id) return
    await remove(`/v1/delivery/methods/${id}`).catch((error) => {
      if (!(error instanceof ApiError && error.status === 404)) throw error
    })
  }

  const save = useChange(
    async ({ zone, charges, removed, moved, ...draft }: ZoneDraft) => {
      const shipping_zone_id = await store('/v1/delivery/zones', draft, zone)
      await all([
        ...charges.map(({ key, id, ...charge }) =>
          store('/v1/delivery/methods', { key, id }, { shipping_zone_id, ...charge }),
        ),
        ...removed.map(discard),
      ])
      if (moved.length === 0) return
      // Only the locations leave; whatever else a colleague has changed there meanwhile stays.
      const { data: zones } = await get<List<ShippingZone>>('/v1/delivery/zones')
      const losing = zones.filter(
        ({ id, location_ids }) => id !== shipping_zone_id && location_ids.some((one) => moved.includes(one)),
      )
      await all(
        losing.map(({ id, name, area, is_active, courier_id, location_ids }) => {
          const left = location_ids.filter((one) => !moved.includes(one))
          return put(`/v1/delivery/zones/${id}`, { name, area, is_active, courier_id, location_ids: left })
        }),
      )
    },
    [['shipping_zones']],
    { done: (_, { id }) => (id ? 'Zone updated' : 'Zone created'), failed: 'Failed to save zone' },
  )
  return { ...save, createdId: (key: string) => created.current.get(key) }
}
