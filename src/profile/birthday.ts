import { readDate } from '@/ui/format'

/** A stored birthday, if it is a whole date. */
export const readBirthday = (text: string) => (/^\d{4}-\d{2}-\d{2}$/.test(text) ? readDate(text) : undefined)

/** The age in full years. */
export function ageOn(today: Date, birthday: Date) {
  const years = today.getFullYear() - birthday.getFullYear()
  const months = today.getMonth() - birthday.getMonth()
  const isStillToCome = months < 0 || (months === 0 && today.getDate() < birthday.getDate())
  return isStillToCome ? years - 1 : years
}
