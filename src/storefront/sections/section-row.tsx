import { Eye, EyeOff, type LucideIcon, Trash2 } from 'lucide-react'
import type { MouseEventHandler, ReactNode } from 'react'
import type { StorefrontSection } from '@/data/storefront/section-documents'
import { sectionType } from '@/data/storefront/section-types'
import { Badge } from '@/ui/base/badge'
import { Button } from '@/ui/base/button'
import { cn } from '@/ui/cn'
import { ToneIcon } from '@/ui/editor/setup-card'
import { type PointedSection, pointedClass } from './pointed-section'
import { sectionIcon } from './section-icons'

interface SectionRowProps {
  section: StorefrontSection
  grip: ReactNode
  /** The copy that follows the pointer: it can only be dropped. */
  lifted: boolean
  pointed: PointedSection
  /** When it appears. */
  takesFocus: boolean
  onOpen: () => void
  onToggle: () => void
  onRemove: () => void
}

const focus = (button: HTMLElement | null | undefined) => button?.focus()

/** A removed row would take the focus along. */
const focusNeighbour = (button: HTMLElement) => {
  const row = button.closest('li')
  focus((row?.nextElementSibling ?? row?.previousElementSibling)?.querySelector('button'))
}

/** One section in the order of its page. */
export function SectionRow({
  section,
  grip,
  lifted,
  pointed,
  takesFocus,
  onOpen,
  onToggle,
  onRemove,
}: SectionRowProps) {
  const { id, type, disabled = false } = section
  const definition = sectionType(type)
  const isHidden = definition !== undefined && disabled
  return (
    <div
      {...pointed.handlers(id)}
      className={cn(
        'flex items-center rounded-card border bg-card py-2.5 pr-1 transition-[border-color,box-shadow] duration-(--time-press)',
        !definition && 'border-dashed border-border-strong',
        pointed.id === id && pointedClass,
        lifted && 'cursor-grabbing shadow-float',
      )}
    >
      {grip}
      <button
        type="button"
        disabled={!definition || lifted}
        ref={takesFocus && !lifted ? focus : undefined}
        onClick={onOpen}
        className="flex min-w-0 flex-1 items-center gap-2.5 rounded-small text-start"
      >
        <span className={cn('max-[20rem]:hidden', isHidden && 'opacity-70 grayscale')}>
          <ToneIcon icon={sectionIcon(type)} tone={definition ? 'success' : 'warning'} />
        </span>
        <span className="min-w-0">
          <span className="flex flex-wrap items-center gap-x-1.5">
            <span className={cn('font-medium wrap-anywhere', isHidden ? 'text-muted-text' : 'text-heading')}>
              {definition?.label ?? type}
            </span>
            {isHidden && <Badge variant="secondary">Hidden</Badge>}
            {!definition && <Badge variant="warning">Won't render</Badge>}
          </span>
          <span className="block text-table text-pretty text-muted-text">
            {definition?.description ?? 'Your storefront has no design for this — it renders nothing'}
          </span>
        </span>
      </button>
      {!lifted && (
        <>
          {definition && (
            <Action
              icon={disabled ? EyeOff : Eye}
              label={disabled ? 'Show section' : 'Hide section'}
              onClick={onToggle}
            />
          )}
          <Action
            icon={Trash2}
            label="Remove section"
            onClick={(event) => {
              focusNeighbour(event.currentTarget)
              onRemove()
            }}
          />
        </>
      )}
    </div>
  )
}

interface ActionProps {
  icon: LucideIcon
  label: string
  onClick: MouseEventHandler<HTMLButtonElement>
}

const Action = ({ icon: Icon, label, onClick }: ActionProps) => (
  <Button variant="ghost" size="icon-sm" aria-label={label} onClick={onClick} className="max-md:size-control">
    <Icon aria-hidden />
  </Button>
)
