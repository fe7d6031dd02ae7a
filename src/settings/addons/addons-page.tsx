import { Bell, CreditCard, LayoutGrid, type LucideIcon, Sparkles, Truck } from 'lucide-react'
import { useCouriers } from '@/data/delivery/couriers'
import { usePaymentMethods } from '@/data/payments/payment-methods'
import { type Addon, useAddonCatalogue, useInstallAddon } from '@/data/settings/addons'
import { useCan } from '@/lib/me'
import { navigate } from '@/lib/navigation'
import type { Right } from '@/lib/rights'
import { PageHeader } from '@/ui/base/page-header'
import { Tabs, TabsContent, TabsList, TabsTrigger } from '@/ui/base/tabs'
import { OnDemand } from '@/ui/overlay/on-demand'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { AddonList, type AddonSource } from './addon-list'
import { AddonTile } from './addon-tile'
import { type AddonKind, type AddonTileSpec, addonTiles, rightsOf, SETTINGS_OF } from './addon-tiles'
import { AssistantLauncherSheet } from './assistant-launcher-sheet'
import { InstallAddonDialog } from './install-addon-dialog'
import { UninstallDialog } from './uninstall-dialog'

const loadGatewayForm = () => import('../payments/payment-method-form')
const loadCourierForm = () => import('@/delivery/couriers/courier-form')
const loadGuide = () => import('@/delivery/guides/credentials-guide-modal')

const TABS: { value: 'all' | AddonKind; label: string; icon: LucideIcon }[] = [
  { value: 'all', label: 'All', icon: LayoutGrid },
  { value: 'gateways', label: 'Payment gateways', icon: CreditCard },
  { value: 'couriers', label: 'Couriers', icon: Truck },
  { value: 'notifications', label: 'Notifications', icon: Bell },
  { value: 'essentials', label: 'Essentials', icon: Sparkles },
]

type Panel = 'gateways' | 'couriers' | 'guide' | 'install' | 'assistant' | 'uninstall'

/** Every service and feature that the shop can add to its plan. */
export default function AddonsPage() {
  const catalogue = useAddonCatalogue()
  const methods = usePaymentMethods(undefined, true)
  const couriers = useCouriers()
  const install = useInstallAddon()
  const can = useCan()
  const { row: opened, show, close, panel } = useOpenRecord<AddonTileSpec, Panel>()
  const sources: AddonSource[] = [
    { kind: 'gateways', what: 'Payment gateways', read: methods },
    { kind: 'couriers', what: 'Couriers', read: couriers },
    { kind: 'essentials', what: 'Essentials', read: catalogue },
  ]
  const tiles = addonTiles({
    catalogue: catalogue.data?.data,
    methods: methods.data?.data,
    couriers: couriers.data?.data,
  })

  const openFeature = (tile: AddonTileSpec, addon: Addon) => {
    if (!addon.installed) return addon.is_free ? install.mutate(addon) : show('install', tile)
    if (addon.slug === 'ai_assistant') return show('assistant', tile)
    if (SETTINGS_OF[addon.slug]) navigate(SETTINGS_OF[addon.slug])
  }
  const open = (tile: AddonTileSpec) => {
    if (tile.kind === 'notifications') navigate(tile.href)
    else if (tile.kind === 'essentials') openFeature(tile, tile.addon)
    else show(tile.kind, tile)
  }
  /** What a button does, for those who may do it. */
  const allowed = (right: Right | undefined, act: () => void) => (!right || can(right) ? act : undefined)
  return (
    <>
      <PageHeader
        title="Addons"
        description="Payment gateways and couriers you can install for this store. Installing one here makes it available at checkout, POS, and dispatch."
      />
      <Tabs defaultValue="all" className="grid grid-cols-1 gap-4">
        <TabsList aria-label="Addon category" className="justify-self-start">
          {TABS.map(({ value, label, icon: Icon }) => (
            <TabsTrigger key={value} value={value}>
              <Icon aria-hidden />
              {label}
            </TabsTrigger>
          ))}
        </TabsList>
        {TABS.map(({ value }) => (
          <TabsContent key={value} value={value} className="grid grid-cols-1 gap-3">
            <AddonList kind={value} sources={sources} tiles={tiles}>
              {(tile) => (
                <AddonTile
                  {...tile}
                  key={tile.slug}
                  busy={tile.kind === 'essentials' && install.isResting}
                  onAction={allowed(rightsOf(tile).action, () => open(tile))}
                  onUninstall={
                    tile.kind === 'notifications'
                      ? undefined
                      : allowed(rightsOf(tile).uninstall, () => show('uninstall', tile))
                  }
                  onGetCredentials={
                    tile.kind === 'gateways' || tile.kind === 'couriers' ? () => show('guide', tile) : undefined
                  }
                />
              )}
            </AddonList>
          </TabsContent>
        ))}
      </Tabs>
      <OnDemand
        load={loadGatewayForm}
        {...panel('gateways')}
        type="gateway"
        method={opened?.kind === 'gateways' ? opened.method : undefined}
        initialGatewaySlug={opened?.kind === 'gateways' ? opened.slug : undefined}
      />
      <OnDemand
        load={loadCourierForm}
        {...panel('couriers')}
        courier={opened?.kind === 'couriers' ? opened.courier : undefined}
        initialProvider={opened?.kind === 'couriers' ? opened.slug : undefined}
      />
      <OnDemand load={loadGuide} {...panel('guide')} providerKey={opened?.slug ?? null} />
      <InstallAddonDialog
        {...panel('install')}
        addon={opened?.kind === 'essentials' ? opened.addon : undefined}
        loading={install.isPending}
        onConfirm={() => opened?.kind === 'essentials' && install.mutate(opened.addon, { onSettled: close })}
      />
      <AssistantLauncherSheet {...panel('assistant')} />
      <UninstallDialog {...panel('uninstall')} tile={opened} />
    </>
  )
}
