import { type StaffRole, useToggleRole } from '@/data/staff/staff'
import { useCan } from '@/lib/me'
import { Badge } from '@/ui/base/badge'
import { Switch } from '@/ui/base/switch'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { useRolesCopy } from './roles-copy'

function useSwitch() {
  const copy = useRolesCopy()
  return useToggleRole({
    done: (_, { isActive }) => (isActive ? copy.enableDone : copy.disableDone),
    failed: copy.toggleFailed,
  })
}

interface RoleSwitchProps {
  role: StaffRole
  /** Somebody holds the role: switching it off wants a word first. */
  onAsk: () => void
}

export function RoleSwitch({ role, onAsk }: RoleSwitchProps) {
  const copy = useRolesCopy()
  const can = useCan()
  const toggle = useSwitch()
  const isOn = role.is_active !== false
  const isHeld = role.members > 0
  return (
    <span className="flex items-center gap-2">
      <Switch
        aria-label={isOn ? copy.disabled : copy.enabled}
        checked={isOn}
        disabled={!can('staff.roles.update') || toggle.isResting}
        onCheckedChange={(isActive) => {
          if (isHeld && !isActive) onAsk()
          else toggle.mutate({ role: role.key, isActive })
        }}
      />
      {!isOn && isHeld && <Badge variant="warning">{copy.stillHeld}</Badge>}
    </span>
  )
}

/** Asks before a role that people hold is switched off. */
export function TurnOffDialog({ role, ...panel }: OverlayProps & { role?: StaffRole }) {
  const copy = useRolesCopy()
  const toggle = useSwitch()
  return (
    <ConfirmDialog
      {...panel}
      title={copy.disableTitle}
      description={copy.disableWithMembers(role?.members ?? 0)}
      confirmLabel={copy.disableConfirm}
      cancelLabel={copy.cancel}
      loading={toggle.isPending}
      onConfirm={() =>
        role && toggle.mutate({ role: role.key, isActive: false }, { onSuccess: () => panel.onOpenChange(false) })
      }
    />
  )
}
