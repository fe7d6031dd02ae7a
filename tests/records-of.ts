import type { World } from 'platform/core/world'

const show = (name: string, value: unknown) => {
  if (name === 'world') return undefined
  return value instanceof Map || value instanceof Set ? [...value] : value
}

/** All that a platform has stored, as text: the same before and after whatever changed nothing. */
export const recordsOf = (world: World) => JSON.stringify(world.records, show)
