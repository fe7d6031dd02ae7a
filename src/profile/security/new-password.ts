import * as z from 'zod/mini'
import { toast } from '@/lib/toast'

export const newPassword = z.string().check(z.minLength(8, 'At least 8 characters.'))

interface NewPassword {
  password: string
  password_confirmation: string
}

/** Says so when the second one is another one. */
export function isConfirmed({ password, password_confirmation }: NewPassword) {
  if (password === password_confirmation) return true
  toast.error('Passwords do not match')
  return false
}
