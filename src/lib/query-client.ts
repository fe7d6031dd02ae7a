import { notifyManager, QueryClient } from '@tanstack/react-query'
import { isRefused } from './api'
import { wasSilent } from './silence'

/** A read is repeated twice at most, only where a repeat may get another answer, and nobody has waited long already. */
export const retryRead = (failures: number, error: unknown) => failures < 2 && !isRefused(error) && !wasSilent(error)

// Buttons learn at once that their request runs, before a second press can reach them.
notifyManager.setScheduler(queueMicrotask)

export const createQueryClient = () =>
  new QueryClient({
    defaultOptions: {
      // Without a connection a read fails, rather than waiting for ever, and comes by itself once there is one again.
      queries: { retry: retryRead, networkMode: 'always', refetchOnReconnect: true },
      // A change fails at once, rather than being sent later, when nobody expects it.
      mutations: { networkMode: 'always' },
    },
  })
