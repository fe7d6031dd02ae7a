import { useQuery } from '@tanstack/react-query'
import { useCallback, useMemo } from 'react'
import { get, isForbidden } from './api'
import { FINER_RIGHTS, type Right } from './rights'
import { endSession, forgetStore, getStoreId, getToken, keepRights, keptRights, knowUser } from './session'

export interface Me {
  user: {
    id: number
    name: string
    first_name: string
    last_name: string
    email: string | null
    phone: string | null
    date_of_birth: string | null
    avatar_url: string | null
    two_factor_enabled: boolean
  }
  store: {
    id: number
    name: string
    slug: string
    storefront_url: string | null
    role: string
    permissions: string[]
    /** All that roles can give on this server. Not every server says it. */
    known_permissions?: string[]
    is_demo: boolean
  }
  stores: { id: number; name: string | null }[]
}

/** Rights that no role of this server can give. What they guard is shown to every employee, and the server decides. */
const unknownRights = ({ known_permissions = [] }: Me['store']) =>
  FINER_RIGHTS.filter((right) => !covers(known_permissions, right))

async function readMe() {
  const token = getToken()
  try {
    const me = await get<Me>('/v1/auth/me')
    me.store.permissions.push(...unknownRights(me.store))
    if (token !== null && token === getToken()) {
      knowUser(me.user.id)
      keepRights(me.store)
    }
    return me
  } catch (error) {
    if (isForbidden(error)) forgetStore()
    throw error
  }
}

/** The signed-in user with the active store. Without a token nothing is asked. */
export const useMe = () =>
  useQuery({
    queryKey: ['me'],
    queryFn: readMe,
    enabled: typeof localStorage !== 'undefined' && getToken() !== null,
    // Whatever asks for a right reads this. The live channel tells of changed ones.
    staleTime: 60_000,
  })

/** The store that every request names: this tab's, else the one that the platform chose. */
export function useStoreId() {
  const chosen = useMe().data?.store.id
  return getStoreId() ?? (chosen === undefined ? null : String(chosen))
}

/** The name of this store, where the user has to tell it from another one of his. */
export function useNameAmongStores() {
  const { stores = [], store } = useMe().data ?? {}
  return stores.length > 1 ? store?.name : undefined
}

/** The key of a role as people read it: "warehouse supervisor". */
export const roleWords = (key?: string) => key?.replaceAll('_', ' ')

/** Whether a permission list covers a key: "*" covers all, "staff.*" every key below "staff.". */
export const covers = (permissions: string[], key: string) =>
  permissions.some((held) => held === '*' || held === key || (held.endsWith('.*') && key.startsWith(held.slice(0, -1))))

/** The user's rights in this store: until the platform has answered, those of the last time on this device. */
function useRights() {
  const store = useMe().data?.store
  const kept = useMemo(() => (store ? undefined : keptRights()), [store])
  return store ?? kept
}

/** Whether `useCan` answers for the user already. */
export const useKnowsRights = () => useRights() !== undefined

/** The permission check. Until the user's rights are known, every answer is no. */
export function useCan() {
  const rights = useRights()
  const role = rights?.role
  const permissions = rights?.permissions
  return useCallback((key: Right) => role === 'owner' || covers(permissions ?? [], key), [role, permissions])
}

/** Whether the user was removed from the last of his stores. */
export const useHasNoStore = () => isForbidden(useMe().error) && getStoreId() === null

export const useIsDemo = () => useMe().data?.store.is_demo === true

/** Ends the session on this device. The caller then leads to the sign-in page. */
export const logout = endSession
