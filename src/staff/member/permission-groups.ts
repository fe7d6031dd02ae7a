/** Permission keys by module, both in the order of their keys. */
export function permissionGroups(permissions: string[]) {
  const groups = new Map<string, string[]>()
  for (const key of [...permissions].sort()) {
    const [module] = key.split('.')
    groups.set(module, [...(groups.get(module) ?? []), key])
  }
  return [...groups].map(([module, keys]) => {
    const name = module.replaceAll('_', ' ')
    return { name: name.charAt(0).toUpperCase() + name.slice(1), keys }
  })
}
