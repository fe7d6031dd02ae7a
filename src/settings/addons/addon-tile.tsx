import { useState } from 'react'
import { Badge, type BadgeVariant } from '@/ui/base/badge'
import { Button, type ButtonProps } from '@/ui/base/button'
import { Card } from '@/ui/base/card'
import { cn } from '@/ui/cn'
import type { AddonKind, AddonStatus, AddonTileSpec } from './addon-tiles'

interface AddonTileProps extends Pick<AddonTileSpec, 'kind' | 'icon' | 'iconUrl' | 'label' | 'status' | 'note'> {
  onAction?: () => void
  onUninstall?: () => void
  onGetCredentials?: () => void
  busy?: boolean
}

const ADDON_STATUS: Record<
  AddonStatus,
  { badge: string; tone: BadgeVariant; action: string; button: ButtonProps['variant'] }
> = {
  not_installed: { badge: 'Not installed', tone: 'outline', action: 'Install', button: 'default' },
  installed: { badge: 'Installed', tone: 'success', action: 'Configure', button: 'outline' },
  needs_attention: { badge: 'Needs attention', tone: 'warning', action: 'Reconnect', button: 'outline' },
}

const HUES: Record<AddonKind, string> = {
  gateways: 'bg-success-soft text-success-strong',
  couriers: 'bg-info-soft text-info-strong',
  notifications: 'bg-secondary text-muted-text',
  essentials: 'bg-primary-soft text-primary-strong',
}

/** One service or feature, and what can be done about it. */
export function AddonTile({
  label,
  status,
  note,
  busy,
  onAction,
  onUninstall,
  onGetCredentials,
  ...look
}: AddonTileProps) {
  const { badge, tone, action, button } = ADDON_STATUS[status]
  return (
    <Card
      role="group"
      aria-label={label}
      className="grid min-h-17 grid-cols-[auto_minmax(0,1fr)] items-center gap-x-3 gap-y-2 px-3 py-2.5 @min-[30rem]:grid-cols-[auto_minmax(0,1fr)_auto]"
    >
      <AddonIcon {...look} />
      <div className="min-w-0">
        <div className="flex flex-wrap items-center gap-x-1.5">
          <h2 title={label} className="truncate font-semibold text-heading">
            {label}
          </h2>
          <Badge variant={tone} className="shrink-0">
            {badge}
          </Badge>
        </div>
        {note && <p className="text-small text-muted-text tabular-nums">{note}</p>}
        {onGetCredentials && (
          <Button variant="link" size="sm" className="-ml-px text-small" onClick={onGetCredentials}>
            How to get credentials?
          </Button>
        )}
      </div>
      <div className="flex justify-end gap-1 @max-[30rem]:col-span-2">
        {status !== 'not_installed' && onUninstall && (
          <Button variant="ghost" size="sm" disabled={busy} className="text-destructive" onClick={onUninstall}>
            Uninstall
          </Button>
        )}
        {onAction && (
          <Button variant={button} size="sm" disabled={busy} className="min-w-22" onClick={onAction}>
            {action}
          </Button>
        )}
      </div>
    </Card>
  )
}

function AddonIcon({ kind, icon: Icon, iconUrl }: Pick<AddonTileSpec, 'kind' | 'icon' | 'iconUrl'>) {
  const [isBroken, setBroken] = useState(false)
  return (
    <span className={cn('grid size-10 place-items-center overflow-hidden rounded-control', HUES[kind])}>
      {iconUrl && !isBroken ? (
        <img src={iconUrl} alt="" className="size-full object-cover" onError={() => setBroken(true)} />
      ) : (
        <Icon aria-hidden className="size-4.5" />
      )}
    </span>
  )
}
