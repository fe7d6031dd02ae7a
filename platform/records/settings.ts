import { EMPTY, type StoreSettings } from '@/data/settings/settings-defaults'
import type { Shop } from '../core/world'

/** The shop's one settings record; every key is always there. */
export const settings = (shop: Shop) => shop.value('settings', (): StoreSettings => ({ ...EMPTY }))
