import { useDeleteCourier } from '@/data/delivery/couriers'
import { useDeletePaymentMethod } from '@/data/payments/payment-methods'
import { useUninstallAddon } from '@/data/settings/addons'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import type { AddonTileSpec } from './addon-tiles'

const CONSEQUENCES: Record<AddonTileSpec['kind'], string> = {
  gateways:
    'It stops appearing at checkout and payment links. Its credentials stay saved — reinstalling from here reactivates it without re-entering them.',
  couriers: 'Its stored credentials are removed. This cannot be undone — reinstalling means reconnecting from scratch.',
  essentials:
    'It stops working immediately for this store. There is no refund for the remainder of a paid term — reinstalling charges again.',
  notifications: '',
}

/** The shop's own name for what it has installed. */
function nameOf(tile: AddonTileSpec) {
  if (tile.kind === 'gateways') return tile.method?.label ?? tile.label
  return tile.kind === 'couriers' ? (tile.courier?.name ?? tile.label) : tile.label
}

/** Asks what follows from an uninstallation, each kind with its own consequences. */
export function UninstallDialog({ tile, open, onOpenChange }: OverlayProps & { tile?: AddonTileSpec }) {
  const name = tile && nameOf(tile)
  const done = `${name} uninstalled`
  const gateway = useDeletePaymentMethod({ done, failed: 'Failed to uninstall gateway' })
  const courier = useDeleteCourier({ done, failed: 'Failed to uninstall courier' })
  const addon = useUninstallAddon()
  const close = { onSuccess: () => onOpenChange(false) }
  const uninstall = () => {
    if (tile?.kind === 'gateways' && tile.method) gateway.mutate(tile.method, close)
    if (tile?.kind === 'couriers' && tile.courier) courier.mutate(tile.courier.id, close)
    if (tile?.kind === 'essentials') addon.mutate(tile.addon, close)
  }
  return (
    <ConfirmDialog
      open={open}
      onOpenChange={onOpenChange}
      title={`Uninstall ${name}?`}
      description={tile && CONSEQUENCES[tile.kind]}
      confirmLabel="Uninstall"
      loading={gateway.isPending || courier.isPending || addon.isPending}
      onConfirm={uninstall}
    />
  )
}
