import { ApiError, errorText } from '@/lib/api'
import { toast } from '@/lib/toast'

/** Tells why a request failed, and hands the first message of each field to the form. */
export function apiError(error: unknown, showOnField: (field: string, message: string) => void) {
  toast.error(errorText(error, 'Something went wrong. Please try again.'))
  if (!(error instanceof ApiError)) return
  for (const [field, [message]] of Object.entries(error.errors ?? {})) showOnField(field, message)
}

/** For requests that no form stands behind. */
export const asToasts = (_field: string, message: string) => void toast.error(message)
export const toastOnly = () => {}
