import type { User, World } from '../core/world'

/** The events that a user wants no push for, in whichever shop. */
export const muted = (world: World) => world.value('muted-push', () => new Map<User['id'], string[]>())

export const isMuted = (world: World, userId: number, action: string) =>
  muted(world).get(userId)?.includes(action) ?? false
