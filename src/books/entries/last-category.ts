import type { EntryKind } from '@/data/books/accounting'
import { keyOfStore } from '@/lib/session'
import { remember } from '@/lib/storage'

const keyOf = (kind: EntryKind) => keyOfStore(`cashbook:lastCategory:${kind}`)

/** The category with which the next entry of this shop starts. */
export const lastCategory = (kind: EntryKind) => localStorage.getItem(keyOf(kind)) ?? ''

export const rememberCategory = (kind: EntryKind, id: string) => remember(keyOf(kind), id)
