import { DAY } from '@/lib/time'

/** The platform's time. It can be set, moved on and frozen, and everything that falls due follows it. */
export class Clock {
  private offset = 0
  private frozen: number | null = null

  now = () => new Date(this.frozen ?? Date.now() + this.offset)

  set(time: Date | string) {
    const at = new Date(time).getTime()
    if (this.frozen === null) this.offset = at - Date.now()
    else this.frozen = at
  }

  advance = (milliseconds: number) => this.set(new Date(this.now().getTime() + milliseconds))

  freeze(time: Date | string = this.now()) {
    this.frozen = new Date(time).getTime()
  }
}

const formats = new Map<string, Intl.DateTimeFormat>()

/** The calendar day, YYYY-MM-DD, of a moment in a time zone. */
export function dayOf(moment: Date | string, timeZone = 'Asia/Dhaka') {
  const format = formats.get(timeZone) ?? new Intl.DateTimeFormat('en-CA', { timeZone, dateStyle: 'short' })
  formats.set(timeZone, format)
  return format.format(new Date(moment))
}

/** A calendar day some days later, or earlier. */
export const addDays = (day: string, days: number) => new Date(Date.parse(day) + days * DAY).toISOString().slice(0, 10)
