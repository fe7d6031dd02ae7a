import type { PermissionCatalogue, PermissionModule } from '@/data/staff/staff'

type Resource = PermissionModule['resources'][number]

export const resourceKeys = ({ permissions }: Resource) => Object.values(permissions)

/** The keys of some modules, each once, though it may stand under several resources. */
export const moduleKeys = (...modules: PermissionModule[]) => [
  ...new Set(modules.flatMap(({ resources }) => resources.flatMap(resourceKeys))),
]

/** The selection with a group of keys added or taken away. All others stay where they are. */
export function setKeys(selected: string[], group: string[], granted: boolean) {
  const keys = new Set(selected)
  for (const key of group) {
    if (granted) keys.add(key)
    else keys.delete(key)
  }
  return [...keys]
}

/** How much of a group is granted, as its check box shows it. */
export function grantedPart(selected: string[], group: string[]) {
  const count = group.filter((key) => selected.includes(key)).length
  if (count === 0) return false
  return count === group.length || 'indeterminate'
}

/** Whether two lists grant the same, whatever their order. */
export const sameKeys = (one: string[], other: string[]) =>
  one.length === other.length && one.every((key) => other.includes(key))

/** The modules in which a role holds at least one right, in the catalogue's order. */
export const modulesInUse = (catalogue: PermissionCatalogue, granted: string[]) =>
  Object.keys(catalogue).filter((name) => grantedPart(granted, moduleKeys(catalogue[name])))

/** The part of the catalogue that some modules make up. */
export const catalogueOfModules = (catalogue: PermissionCatalogue, names: string[]): PermissionCatalogue =>
  Object.fromEntries(Object.entries(catalogue).filter(([name]) => names.includes(name)))

/** The part of the catalogue that a role holds. */
export function catalogueForRole(catalogue: PermissionCatalogue, held: string[]): PermissionCatalogue {
  const modules = Object.entries(catalogue).map(([name, module]) => {
    const resources = module.resources.map((resource) => ({
      ...resource,
      permissions: Object.fromEntries(Object.entries(resource.permissions).filter(([, key]) => held.includes(key))),
    }))
    return [name, { ...module, resources: resources.filter((resource) => resourceKeys(resource).length > 0) }] as const
  })
  return Object.fromEntries(modules.filter(([, { resources }]) => resources.length > 0))
}
