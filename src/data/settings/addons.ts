import { useQuery } from '@tanstack/react-query'
import { type List, useChange, WALLET } from '@/data/query'
import { get, post, remove } from '@/lib/api'

/** An extra feature, or the connection to a courier, a payment gateway, a channel or a tracking service. */
export interface Addon {
  /** Of a connection: the provider's own code. */
  slug: string
  name: string
  description?: string
  /** "feature" marks the general ones. */
  category: string
  icon_url: string | null
  installed: boolean
  is_free: boolean
  /** Written by the platform, fit to be shown. */
  price_label: string
  pricing_model: 'monthly' | 'per_order' | 'per_use'
  price: string | null
  /** Prices of metered use, per block of tokens. */
  input_price: string | null
  output_price: string | null
  /** "1k_tokens" for blocks of 1,000 tokens; anything else means 1,000,000. */
  usage_unit: string | null
  /** Charged once, inside the first charge. */
  install_fee: string | null
  /** What installing it takes from the wallet now. */
  due_on_install: string
}

export const useAddonCatalogue = (enabled = true) =>
  useQuery({ queryKey: ['addons'], queryFn: () => get<List<Addon>>('/v1/billing/addons'), enabled })

/** An add-on that must be installed first. It is undefined while the shop has it, or nobody knows. */
export function useMissingAddon(slug: string | undefined) {
  const read = useAddonCatalogue(slug !== undefined)
  const missing = read.data?.data.find((addon) => addon.slug === slug && !addon.installed)
  return { missing, isPending: slug !== undefined && read.isPending, failureCount: read.failureCount }
}

/**
 * Sent without a key: what is installed is refused, so that a repeat costs nothing, while whoever has uninstalled it
 * since means a new installation.
 */
export const useInstallAddon = () =>
  useChange(({ slug }: Addon) => post(`/v1/billing/addons/${slug}/install`), [['addons'], ['me'], WALLET], {
    done: (_, { name }) => `${name} installed`,
    failed: (_, { name }) => `Failed to install ${name}`,
  })

export const useUninstallAddon = () =>
  useChange(({ slug }: Addon) => remove(`/v1/billing/addons/${slug}`), [['addons'], ['me']], {
    done: (_, { name }) => `${name} uninstalled`,
    failed: 'Failed to uninstall',
  })
