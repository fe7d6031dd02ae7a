/*
 * Draws a catalogue as one card per module, with a row for each resource and a chip for each of
 * its actions. The components keep no selection of their own: the granted keys come in from above,
 * and a click on a chip or a group's check box passes a whole new list, made by setKeys, to
 * onChange. Since rights are held by key, chips that share a key change together, even across
 * rows.
 */
import { Check } from 'lucide-react'
import type { PermissionCatalogue, PermissionModule } from '@/data/staff/staff'
import { Badge } from '@/ui/base/badge'
import { Card, CardTitle } from '@/ui/base/card'
import { Checkbox } from '@/ui/base/checkbox'
import { cn } from '@/ui/cn'
import { countText } from '@/ui/table/labels'
import { grantedPart, moduleKeys, resourceKeys, setKeys } from './permission-keys'
import { useRolesCopy } from './roles-copy'

interface Selection {
  /**
   * The granted keys. Some may be absent from the catalogue shown; they have no chip and survive a
   * change made here.
   */
  selected: string[]
  /** Without it the rights are only shown. */
  onChange?: (selected: string[]) => void
}

/** Every right of the catalogue, module by module, and which of them are granted. */
export const PermissionMatrix = ({ hierarchy, ...selection }: Selection & { hierarchy: PermissionCatalogue }) => (
  <div className="grid grid-cols-1 gap-4">
    {Object.entries(hierarchy).map(([key, module]) => (
      <ModuleCard key={key} name={key} module={module} {...selection} />
    ))}
  </div>
)

function ModuleCard({ name, module, ...selection }: Selection & { name: string; module: PermissionModule }) {
  const copy = useRolesCopy()
  // Each key once, so two resources that share sales.view add one to the total, not two.
  const keys = moduleKeys(module)
  // Counted over the module's own keys, because the selection also covers other modules. With the
  // keys sales.view and sales.orders.create, and sales.view and staff.view selected, the badge
  // reads 1/2.
  const granted = keys.filter((key) => selection.selected.includes(key)).length
  // Menu and pages go by this one, which stands in a row of its own.
  const opener = module.resources.find(({ permissions }) => permissions.view === `${name}.view`)
  // Holds when something in the module is granted but its view key isn't: sales.orders.create
  // without sales.view closes sales, while an empty selection gives no warning. If the catalogue
  // was cut down to a role that lacks the view key, opener is undefined and the warning stays
  // away, since there would be no box to check.
  const isClosed = granted > 0 && opener && !selection.selected.includes(`${name}.view`)
  return (
    <Card className="@container">
      <header className="flex min-h-11 flex-wrap items-center gap-x-2 border-b border-border-strong px-4">
        <CardTitle>{module.label}</CardTitle>
        <Badge
          variant="secondary"
          className="shrink-0 tabular-nums"
        >{`${countText(granted)}/${countText(keys.length)}`}</Badge>
        <span className="ml-auto flex min-h-10 shrink-0 items-center gap-2 text-table">
          <span aria-hidden>{copy.selectAll}</span>
          <GroupCheckbox label={module.label} keys={keys} {...selection} />
        </span>
      </header>
      {isClosed && (
        <p role="status" className="border-b bg-warning-soft px-4 py-2 text-table text-warning-strong">
          {copy.closed(`${opener.label}: ${module.actions.view}`)}
        </p>
      )}
      <div className="divide-y">
        {module.resources.map((resource) => (
          <div
            key={resource.key}
            className="grid gap-x-4 gap-y-1 px-4 py-2 max-md:pb-3 md:@xl:grid-cols-[minmax(9rem,13rem)_minmax(0,1fr)]"
          >
            <span className="flex min-h-10 items-center gap-2.5 self-start text-table font-medium text-heading md:min-h-8">
              <GroupCheckbox label={resource.label} keys={resourceKeys(resource)} {...selection} />
              {resource.label}
            </span>
            <div className="grid grid-cols-[repeat(auto-fill,minmax(5.25rem,1fr))] gap-1.5 @lg:grid-cols-[repeat(auto-fill,minmax(8rem,1fr))]">
              {Object.entries(resource.permissions).map(([action, key]) => (
                <Chip key={action} label={module.actions[action] ?? action} permission={key} {...selection} />
              ))}
            </div>
          </div>
        ))}
      </div>
    </Card>
  )
}

/**
 * Grants or takes away all keys of a module or a resource at once. A partly granted group shows
 * the mixed state. An empty group is disabled, since a click on it could change nothing, and so is
 * every group without onChange, which makes the matrix a plain display.
 */
function GroupCheckbox({ label, keys, selected, onChange }: Selection & { label: string; keys: string[] }) {
  const copy = useRolesCopy()
  return (
    <Checkbox
      aria-label={`${label}: ${copy.selectAll}`}
      checked={grantedPart(selected, keys)}
      disabled={!onChange || keys.length === 0}
      onCheckedChange={(checked) => onChange?.(setKeys(selected, keys, checked))}
    />
  )
}

/** One right. Equally wide, so that the same action stands in one column. */
function Chip({ label, permission, selected, onChange }: Selection & { label: string; permission: string }) {
  // Drives both the native check box, which is hidden from view but still takes the focus, and the
  // look of the label around it. A right that isn't granted looks clickable only where onChange is
  // given.
  const isGranted = selected.includes(permission)
  return (
    <label
      title={permission}
      className={cn(
        'relative flex min-h-10 min-w-0 items-center gap-1 rounded-control border py-1 pr-2 pl-2.5 text-table leading-4 md:min-h-8',
        'has-focus-visible:outline-2 has-focus-visible:outline-offset-2 has-focus-visible:outline-primary',
        isGranted
          ? 'border-primary/45 bg-primary-soft font-medium text-primary-strong'
          : onChange
            ? 'border-border-strong bg-card text-text'
            : 'border-border bg-muted text-muted-text',
        onChange && 'cursor-pointer hover:border-input',
      )}
    >
      <input
        type="checkbox"
        className="sr-only"
        checked={isGranted}
        disabled={!onChange}
        onChange={(event) => onChange?.(setKeys(selected, [permission], event.target.checked))}
      />
      <span className="min-w-0 wrap-anywhere">{label}</span>
      {isGranted && <Check aria-hidden className="ml-auto size-3.5 shrink-0" strokeWidth={2.25} />}
    </label>
  )
}
