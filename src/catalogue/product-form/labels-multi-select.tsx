import { Check, Plus } from 'lucide-react'
import { useState } from 'react'
import { LabelBadge } from '@/catalogue/labels/label-badge'
import { useLabels } from '@/data/labels'
import { LoadFailed } from '@/ui/base/load-failed'
import { OnDemand } from '@/ui/overlay/on-demand'
import { Popover, PopoverContent, PopoverTrigger } from '@/ui/overlay/popover'
import { Command, CommandEmpty, CommandInput, CommandItem, CommandList } from '@/ui/picker/command'
import { PickerTrigger } from '@/ui/picker/picker-trigger'

const loadNewLabel = () => import('./new-label-dialog')

interface LabelsMultiSelectProps {
  /** Ids, in the order in which they were chosen. */
  value: number[]
  onChange: (ids: number[]) => void
  placeholder?: string
  id?: string
}

/** The coloured labels that a product wears in the shop. */
export function LabelsMultiSelect({
  value,
  onChange,
  placeholder = 'Select labels…',
  ...field
}: LabelsMultiSelectProps) {
  const [open, setOpen] = useState(false)
  const [creating, setCreating] = useState(false)
  const read = useLabels()
  const labels = read.data?.data ?? []
  const chosen = labels.filter((label) => value.includes(label.id))
  const toggle = (id: number) => onChange(value.includes(id) ? value.filter((one) => one !== id) : [...value, id])
  return (
    <div className="grid min-w-0 gap-1.5">
      <Popover open={open} onOpenChange={setOpen}>
        <PopoverTrigger>
          <PickerTrigger
            {...field}
            chosen={chosen.length > 0 && `${chosen.length} selected`}
            placeholder={placeholder}
            aria-expanded={open}
          />
        </PopoverTrigger>
        <PopoverContent align="start" aria-label="Labels" className="w-(--radix-popover-trigger-width) p-0">
          <Command>
            <CommandInput autoFocus placeholder="Search labels…" />
            <CommandList>
              {read.isError ? (
                <LoadFailed what="Labels" form="notice" onRetry={read.refetch} className="m-1" />
              ) : (
                <CommandEmpty>{read.isPending ? 'Loading…' : 'No labels.'}</CommandEmpty>
              )}
              {labels.map(({ id, name, color, bg_color }) => (
                <CommandItem key={id} value={`${name} ${id}`} keywords={[name]} onSelect={() => toggle(id)}>
                  <span
                    aria-hidden
                    className="size-3 shrink-0 rounded-full inset-ring inset-ring-border-strong"
                    style={{ background: bg_color || color }}
                  />
                  <span className="min-w-0 flex-1 truncate">{name}</span>
                  {value.includes(id) && <Check aria-label="chosen" className="text-primary" />}
                </CommandItem>
              ))}
            </CommandList>
            <div className="border-t p-1">
              <button
                type="button"
                onClick={() => {
                  setOpen(false)
                  setCreating(true)
                }}
                className="flex min-h-control w-full items-center gap-2.5 rounded-small px-2.5 text-table text-primary hover:bg-muted"
              >
                <Plus aria-hidden className="size-4" strokeWidth={1.75} />
                Create new label
              </button>
            </div>
          </Command>
        </PopoverContent>
      </Popover>
      {chosen.length > 0 && (
        <div className="flex flex-wrap gap-1">
          {chosen.map((label) => (
            <LabelBadge key={label.id} label={label} onRemove={() => toggle(label.id)} />
          ))}
        </div>
      )}
      <OnDemand
        load={loadNewLabel}
        open={creating}
        onOpenChange={setCreating}
        onCreated={({ id }) => onChange([...value, id])}
      />
    </div>
  )
}
