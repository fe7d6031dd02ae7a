import { notifyManager, QueryClient } from '@tanstack/react-query'
import { isRefused } from './api'

/** A read is repeated twice at most, and only where a repeat may get another answer. */
export const retryRead = (failures: number, error: unknown) => failures < 2 && !isRefused(error)

// Buttons learn at once that their request runs, before a second press can reach them.
notifyManager.setScheduler(queueMicrotask)

export const createQueryClient = () =>
  new QueryClient({
    defaultOptions: {
      queries: { retry: retryRead },
      // Without a connection a change fails at once, rather than being sent later, when nobody expects it.
      mutations: { networkMode: 'always' },
    },
  })
