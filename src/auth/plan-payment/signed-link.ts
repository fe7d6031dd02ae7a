import { useUrlSearch } from '../url-search'

/** The signed parameters of the address: undefined until it is known, null when one of them is missing. */
export function useSignedLink<Name extends string>(...names: Name[]) {
  const search = useUrlSearch()
  if (search === null) return undefined
  const parameters = new URLSearchParams(search)
  const link = Object.fromEntries(names.map((name) => [name, parameters.get(name)]))
  return names.every((name) => link[name]) ? (link as Record<Name, string>) : null
}
