import { Check, ChevronDown } from 'lucide-react'
import {
  Children,
  type ComponentPropsWithRef,
  createContext,
  isValidElement,
  type KeyboardEvent,
  type ReactNode,
  useContext,
  useId,
  useMemo,
  useState,
} from 'react'
import { menuItemClass } from '@/ui/base/dropdown-menu'
import type { FieldAttributes } from '@/ui/base/field'
import { fieldClass } from '@/ui/base/input'
import { cn } from '@/ui/cn'
import { DrawerContent, DrawerTitle } from '@/ui/overlay/drawer'
import { Popover, PopoverContent, PopoverTrigger, useIsDrawer } from '@/ui/overlay/popover'
import { ClearButton } from './clear-button'

interface SelectState {
  value: string
  labels: Map<string, string>
  choose: (value: string) => void
  open: boolean
  disabled: boolean
  clearable: boolean
  field: FieldAttributes
}

const SelectContext = createContext<SelectState | null>(null)

function useSelect() {
  const state = useContext(SelectContext)
  if (!state) throw new Error('Select components must be used within <Select>')
  return state
}

/** The labels of the items written among the children, at any depth. */
function readLabels(children: ReactNode, labels = new Map<string, string>()) {
  Children.forEach(children, (child) => {
    if (!isValidElement<{ value?: unknown; children?: ReactNode }>(child)) return
    const { value, children: content } = child.props
    if (child.type !== SelectItem) readLabels(content, labels)
    else if (typeof value === 'string' && typeof content === 'string') labels.set(value, content)
  })
  return labels
}

interface SelectProps extends FieldAttributes {
  value?: string
  defaultValue?: string
  onValueChange?: (value: string) => void
  clearable?: boolean
  disabled?: boolean
  children: ReactNode
}

/** A short fixed list. The empty text means that nothing is chosen. */
export function Select({
  value,
  defaultValue = '',
  onValueChange,
  clearable = true,
  disabled = false,
  children,
  ...field
}: SelectProps) {
  const [own, setOwn] = useState(defaultValue)
  const [wantsOpen, setOpen] = useState(false)
  const labels = useMemo(() => readLabels(children), [children])
  const open = wantsOpen && !disabled

  const choose = (next: string) => {
    if (value === undefined) setOwn(next)
    onValueChange?.(next)
    setOpen(false)
  }
  return (
    <SelectContext value={{ value: value ?? own, labels, choose, open, disabled, clearable, field }}>
      <Popover open={open} onOpenChange={(next) => setOpen(next && !disabled)}>
        {children}
      </Popover>
    </SelectContext>
  )
}

export function SelectTrigger({ className, children, disabled, ...props }: ComponentPropsWithRef<'button'>) {
  const select = useSelect()
  const inert = select.disabled || disabled
  const clears = select.clearable && !inert && select.value !== ''
  const chosenId = useId()
  const name = props['aria-label'] ?? select.field['aria-label']
  const chosen = select.labels.get(select.value) ?? select.value
  return (
    <div className={cn('relative min-w-0', className)}>
      <PopoverTrigger>
        <button
          type="button"
          {...select.field}
          {...props}
          // A name of its own would hide what is chosen, and so does the field's label.
          aria-label={name && chosen ? `${name}: ${chosen}` : name}
          aria-describedby={cn(select.field['aria-describedby'], !name && chosenId) || undefined}
          disabled={inert}
          aria-haspopup="listbox"
          aria-expanded={select.open}
          className={cn(fieldClass, 'flex h-control items-center justify-between gap-2 text-start', clears && 'pr-2.5')}
        >
          <span id={chosenId} className={cn('min-w-0 flex-1 truncate', clears && 'pr-10 md:pr-6')}>
            {children}
          </span>
          <ChevronDown aria-hidden className="size-4 shrink-0 text-muted-text" />
        </button>
      </PopoverTrigger>
      {clears && <ClearButton onClear={() => select.choose('')} />}
    </div>
  )
}

export function SelectValue({ placeholder }: { placeholder?: ReactNode }) {
  const { value, labels } = useSelect()
  return value === '' ? <span className="text-muted-text">{placeholder}</span> : (labels.get(value) ?? value)
}

const TITLE = 'Choose an option'

export function SelectContent({ className, children }: { className?: string; children: ReactNode }) {
  if (useIsDrawer()) {
    return (
      <DrawerContent>
        <DrawerTitle className="sr-only">{TITLE}</DrawerTitle>
        <Options className={cn('max-h-[60dvh]', className)}>{children}</Options>
      </DrawerContent>
    )
  }
  return (
    <PopoverContent
      align="start"
      aria-label={TITLE}
      onOpenAutoFocus={focusCurrent}
      className="w-(--radix-popover-trigger-width) p-1"
    >
      <Options className={cn('max-h-72', className)}>{children}</Options>
    </PopoverContent>
  )
}

const options = (list: Element) => [...list.querySelectorAll<HTMLElement>('[role="option"]')]

function focusCurrent(event: Event) {
  const list = event.currentTarget as HTMLElement
  const current = list.querySelector<HTMLElement>('[aria-selected="true"]') ?? options(list)[0]
  if (!current) return
  event.preventDefault()
  current.focus()
}

function Options(props: { className: string; children: ReactNode }) {
  const move = (event: KeyboardEvent) => {
    const all = options(event.currentTarget)
    const at = all.indexOf(document.activeElement as HTMLElement)
    const to = { ArrowDown: at + 1, ArrowUp: at - 1, Home: 0, End: all.length - 1 }[event.key]
    if (to === undefined) return
    event.preventDefault()
    all[Math.max(0, Math.min(to, all.length - 1))]?.focus()
  }
  return (
    <div
      role="listbox"
      aria-label={TITLE}
      tabIndex={-1}
      onKeyDown={move}
      {...props}
      className={cn('flex flex-col overflow-y-auto outline-none', props.className)}
    />
  )
}

interface SelectItemProps extends ComponentPropsWithRef<'button'> {
  value: string
}

export function SelectItem({ value, className, children, ...props }: SelectItemProps) {
  const select = useSelect()
  const chosen = select.value === value
  return (
    <button
      type="button"
      role="option"
      aria-selected={chosen}
      {...props}
      onClick={() => select.choose(value)}
      className={cn(
        menuItemClass,
        'shrink-0 hover:bg-muted hover:text-heading focus:bg-muted focus-visible:outline-none disabled:opacity-50 md:min-h-9',
        chosen && 'bg-muted font-medium text-heading',
        className,
      )}
    >
      <span className="min-w-0 flex-1">{children}</span>
      {chosen && <Check aria-hidden className="text-primary" />}
    </button>
  )
}
