import { GripVertical, Trash2 } from 'lucide-react'
import { Button } from '@/ui/base/button'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { MoveButtons } from './move-buttons'

/** A menu's link while it is edited. */
export interface MenuLink {
  label: string
  url: string
}

interface MenuLinkRowProps {
  link: MenuLink
  index: number
  count: number
  onChange: (changes: Partial<MenuLink>) => void
  onMove: (step: -1 | 1) => void
  onRemove: () => void
}

export const MenuLinkRow = ({ link, index, count, onChange, onMove, onRemove }: MenuLinkRowProps) => (
  <li className="grid gap-2 rounded-card border p-3">
    <div className="flex items-center gap-1">
      <GripVertical aria-hidden className="-ml-1 size-4 text-muted-text" />
      <span className="flex-1 text-table text-muted-text tabular-nums">{index + 1}</span>
      <MoveButtons name={`link ${index + 1}`} index={index} count={count} onMove={onMove} />
      <Button variant="ghost" size="icon-sm" aria-label={`Remove link ${index + 1}`} onClick={onRemove}>
        <Trash2 aria-hidden />
      </Button>
    </div>
    <div className="grid grid-cols-2 gap-2">
      <Field label="Label">
        <Input
          value={link.label}
          placeholder="Ex: Shop"
          maxLength={255}
          onChange={(event) => onChange({ label: event.target.value })}
        />
      </Field>
      <Field label="Link">
        <Input
          value={link.url}
          placeholder="/products"
          maxLength={255}
          onChange={(event) => onChange({ url: event.target.value })}
        />
      </Field>
    </div>
  </li>
)
