import { useQueryClient } from '@tanstack/react-query'
import { useEffect, useEffectEvent } from 'react'
import { type Consignment, useConsignments } from '@/data/delivery/consignments'
import { SALES } from '@/data/orders/orders'
import { reload } from '@/data/query'
import { decided } from './readiness'

/** Parcels that are being handed to their couriers. */
export interface HandOver {
  orderIds: number[]
  parcelIds: number[]
}

/** How long after a failed look the next one follows. */
const PAUSE = 5000

/** Watches a hand-over, and tells when the couriers have taken or refused every parcel. */
export function useHandOver(handOver: HandOver | undefined, onDecided: (parcels: Consignment[]) => void) {
  const cache = useQueryClient()
  const { data, isError, errorUpdatedAt, refetch } = useConsignments(handOver?.orderIds ?? [])
  const tell = useEffectEvent((parcels: Consignment[]) => {
    onDecided(parcels)
    // The orders have followed their parcels.
    void reload(cache, SALES)
  })
  useEffect(() => {
    const parcels = handOver && data && decided(data.data, handOver.parcelIds)
    if (parcels) tell(parcels)
  }, [data, handOver])
  useEffect(() => {
    if (!isError || !errorUpdatedAt) return
    const timer = setTimeout(refetch, PAUSE)
    return () => clearTimeout(timer)
  }, [isError, errorUpdatedAt, refetch])
}
