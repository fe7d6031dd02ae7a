/*
 * Reads the delivery zones with their charges, changes or deletes them, and asks the server which
 * zone covers a place. The list goes through readZones, which fills in absent lists, so its users
 * can loop over locations and methods without checking. Creating and saving a whole zone happens
 * in useSaveZone, which calls readZones directly.
 */
import { useQuery } from '@tanstack/react-query'
import { type List, type One, useChange } from '@/data/query'
import { get, put, remove } from '@/lib/api'
import type { Location } from './locations'

/** A named delivery charge of a zone. */
export interface DeliveryMethod {
  id: number
  name: string
  /**
   * Read as a string but sent as a number in DeliveryMethodInput, so a form has to convert it.
   */
  cost: string
  is_active: boolean
}

export interface DeliveryMethodInput {
  shipping_zone_id: number
  name: string
  cost: number
  is_active: boolean
}

export interface ShippingZone {
  id: number
  name: string
  area: string | null
  location_ids: number[]
  locations: Pick<Location, 'id' | 'path' | 'type'>[]
  /** The courier that takes this zone's parcels unless the order names another. */
  courier_id: number | null
  courier_name: string | null
  methods: DeliveryMethod[]
  is_active: boolean
}

export interface ZoneInput {
  name: string
  location_ids: number[]
  is_active: boolean
  courier_id: number | null
  area?: string | null
}

/**
 * Must stay equal to the key of useShippingZones, which is the list that these changes affect.
 */
const ZONES = [['shipping_zones']]

/** What a zone doesn't hold may be absent. */
const wholeZone = (zone: ShippingZone): ShippingZone => ({
  ...zone,
  locations: zone.locations ?? [],
  methods: zone.methods ?? [],
})

/**
 * Called outside a query it asks the server anew instead of using the cache; useSaveZone needs
 * that to find what it has just created.
 */
export async function readZones(): Promise<List<ShippingZone>> {
  const { data } = await get<List<ShippingZone>>('/v1/delivery/zones')
  return { data: data.map(wholeZone) }
}

export const useShippingZones = ({ enabled = true }: { enabled?: boolean } = {}) =>
  useQuery({ queryKey: ['shipping_zones'], queryFn: readZones, enabled })

export const useDeleteZone = () =>
  useChange((id: number) => remove(`/v1/delivery/zones/${id}`), ZONES, {
    done: 'Zone deleted',
    failed: 'Failed to delete',
  })

export const useUpdateMethod = () =>
  useChange(({ id, body }: { id: number; body: DeliveryMethodInput }) => put(`/v1/delivery/methods/${id}`, body), ZONES)

/** The zone that covers a place; `data` is null when none does. */
export const useResolveShipping = (locationId: number | null | undefined) =>
  useQuery({
    queryKey: ['delivery_resolve', locationId],
    // With null or undefined the id turns into 0 or NaN, neither above 0, so the query stays off.
    queryFn: () => get<One<ShippingZone | null>>(`/v1/delivery/resolve?location_id=${locationId}`),
    enabled: Number(locationId) > 0,
  })
