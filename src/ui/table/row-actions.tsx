import { EllipsisVertical, type LucideIcon } from 'lucide-react'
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

/** One of a row's small buttons. */
export const RowAction = ({ icon: Icon, label, name, onPress, disabled }: RowActionProps) => (
  <Button
    variant="outline"
    size="icon-sm"
    title={label}
    aria-label={name ? `${label} ${name}` : label}
    disabled={disabled}
    onClick={onPress}
  >
    <Icon aria-hidden />
  </Button>
)

export const RowActions = ({ children, className }: { children: ReactNode; className?: string }) => (
  <div className={cn('flex items-center justify-end gap-1', className)}>{children}</div>
)

/** What else can be done with a row, as `DropdownMenuItem`s. */
export const MoreActions = ({ children, name }: { children: ReactNode; name?: string }) => (
  <DropdownMenu>
    <DropdownMenuTrigger>
      <Button
        variant="ghost"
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
