import { Button } from '@/ui/base/button'

interface InventoryHandlingProps {
  /** Whether the goods go back to the shelf. */
  value: boolean
  onChange: (restock: boolean) => void
  /** Says what the choice means. */
  note: string
}

const CHOICES = [
  { restock: true, label: 'Restock items' },
  { restock: false, label: 'Waste items' },
]

/** What happens to the goods of a cancelled order. */
export const InventoryHandling = ({ value, onChange, note }: InventoryHandlingProps) => (
  <fieldset className="grid gap-1.5">
    <legend className="mb-1.5 text-table font-medium text-heading">Inventory handling</legend>
    <div className="flex gap-2">
      {CHOICES.map((choice) => (
        <Button
          key={choice.label}
          size="sm"
          variant="outline"
          aria-pressed={choice.restock === value}
          onClick={() => onChange(choice.restock)}
        >
          {choice.label}
        </Button>
      ))}
    </div>
    <p className="text-small text-muted-text">{note}</p>
  </fieldset>
)
