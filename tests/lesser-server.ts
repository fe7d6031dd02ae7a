import type { Platform } from 'platform/platform'
import { vi } from 'vitest'

/** From now on no answer holds these members: not every server knows them. */
export function leaveOut(platform: Platform, ...members: string[]) {
  const answer = platform.fetch
  vi.spyOn(platform, 'fetch').mockImplementation(async (request) => {
    const whole = await answer(request)
    if (!whole.headers.get('Content-Type')?.includes('json')) return whole
    const left = JSON.parse(await whole.text(), (name, value) => (members.includes(name) ? undefined : value))
    return Response.json(left, { status: whole.status })
  })
}
