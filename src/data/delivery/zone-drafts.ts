import { useRef } from 'react'
import { useChange } from '@/data/query'
import type { Unpromised } from '@/data/unpromised'
import { ApiError, post, put, remove } from '@/lib/api'
import { type DeliveryMethodInput, readZones, type ZoneInput } from './zones'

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

/** What was sent to be created. Its id is absent while no answer has brought it. */
interface Created {
  id?: number
  name: string
}

/**
 * Saves a zone with its charges. A save that has failed midway can be repeated, also with other values: what an earlier
 * try has created is changed, or deleted, and nothing is done twice.
 */
export function useSaveZone() {
  /** By the key of its draft. */
  const created = useRef(new Map<string, Created>())

  const store = async <Body extends { name: string }>(
    path: string,
    { key, id }: Pick<ChargeDraft, 'key' | 'id'>,
    body: Body,
    /** Finds what was created without an answer that names it. */
    find: (key: string, name: string) => Promise<number | undefined> = async () => undefined,
  ) => {
    const earlier = created.current.get(key)
    const keep = (known?: number) => created.current.set(key, { id: known, name: body.name })
    let stored = id ?? earlier?.id ?? (earlier && (await find(key, earlier.name)))
    if (stored === undefined) {
      keep()
      const answer = await post<Unpromised<{ id: number }>>(path, { ...body, request_key: key })
      // It was created, found or not.
      stored = answer?.data?.id ?? (await find(key, body.name).catch(() => undefined))
      keep(stored)
      if (!earlier) return stored
    }
    if (!id) keep(stored)
    // After a lost answer the server holds what was sent at first.
    if (stored) await put(`${path}/${stored}`, body)
    return stored
  }

  const save = useChange(
    async ({ zone, charges, removed, moved, ...draft }: ZoneDraft) => {
      const shipping_zone_id = await store('/v1/delivery/zones', draft, zone)

      const findCharge = async (key: string, name: string) => {
        const own = (await readZones()).data.find(({ id }) => id === shipping_zone_id)
        const known = [...charges, ...removed].map((one) => one.id ?? created.current.get(one.key)?.id)
        const id = own?.methods.find((method) => method.name === name && !known.includes(method.id))?.id
        // At once, so that a second charge of this name finds the other one.
        created.current.set(key, { id, name })
        return id
      }
      const discard = async ({ key, id }: Pick<ChargeDraft, 'key' | 'id'>) => {
        const earlier = created.current.get(key)
        const stored = id ?? earlier?.id ?? (earlier && (await findCharge(key, earlier.name)))
        if (!stored) return
        await remove(`/v1/delivery/methods/${stored}`).catch((error) => {
          if (!(error instanceof ApiError && error.status === 404)) throw error
        })
      }

      await all([
        ...charges.map(({ key, id, ...charge }) =>
          store('/v1/delivery/methods', { key, id }, { shipping_zone_id, ...charge }, findCharge),
        ),
        ...removed.map(discard),
      ])
      if (moved.length === 0) return
      // Only the locations leave; whatever else a colleague has changed there meanwhile stays.
      const losing = (await readZones()).data.filter(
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
  return { ...save, createdId: (key: string) => created.current.get(key)?.id }
}
