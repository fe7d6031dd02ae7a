import { EllipsisVertical, type LucideIcon, Trash2 } from 'lucide-react'
import type { ReactNode } from 'react'
import { Button } from '@/ui/base/button'
import { DropdownMenu, DropdownMenuContent, DropdownMenuTrigger } from '@/ui/base/dropdown-menu'
import { cn } from '@/ui/cn'

interface RowActionProps {
  icon: LucideIcon
  /** What it does, as its tooltip says it. */
  label: string
  /** Of which record, for those who don't see the row: "Delete Rahim Traders". */
  name?: string
  onPress: () => void
  disabled?: boolean
}

/** One of a row's small buttons. The bin is crimson, so that it is never taken for another. */
export const RowAction = ({ icon, icon: Icon, label, name, onPress, disabled }: RowActionProps) => (
  <Button
    variant="outline"
    size="icon-sm"
    title={label}
    aria-label={name ? `${label} ${name}` : label}
    disabled={disabled}
    onClick={onPress}
    className={cn(icon === Trash2 && 'text-destructive')}
  >
    <Icon aria-hidden />
  </Button>
)

/**
 * A row's buttons: view, edit, the rest, then the bin or `MoreActions`. They start on one line, so that each keeps its
 * place where the last ones are missing.
 */
export const RowActions = ({ children, className }: { children: ReactNode; className?: string }) => (
  <div className={cn('flex items-center justify-end gap-1 md:justify-start', className)}>{children}</div>
)

/** Takes the frames off a row's icons: on phones the card around them is the box. */
export const bareIcons = '[&_.size-control-small]:border-transparent [&_.size-control-small]:bg-transparent'

interface MoreActionsProps {
  children: ReactNode
  /** Of which record. */
  name?: string
  /** Without a frame, beside other buttons without one. */
  bare?: boolean
}

/** What else can be done with a row, as `DropdownMenuItem`s. */
export const MoreActions = ({ children, name, bare = false }: MoreActionsProps) => (
  <DropdownMenu>
    <DropdownMenuTrigger>
      <Button
        variant={bare ? 'ghost' : 'outline'}
        size="icon-sm"
        title="More actions"
        aria-label={name ? `More actions for ${name}` : 'More actions'}
      >
        <EllipsisVertical aria-hidden />
      </Button>
    </DropdownMenuTrigger>
    <DropdownMenuContent align="end">{children}</DropdownMenuContent>
  </DropdownMenu>
)
