import { QueryClient } from '@tanstack/react-query'
import { ApiError } from './api'

/** A read is repeated twice at most, and only where a repeat may get another answer. */
export const retryRead = (failures: number, error: unknown) =>
  failures < 2 && !(error instanceof ApiError && error.status < 500)

export const createQueryClient = () => new QueryClient({ defaultOptions: { queries: { retry: retryRead } } })
