import { Eye, EyeOff } from 'lucide-react'
import { type ComponentPropsWithRef, useState } from 'react'
import { Input } from '@/ui/base/input'
import { cn } from '@/ui/cn'

/** The button at the right end of a secret field. The caller keeps what it shows. */
function PasswordToggle({ show, onToggle }: { show: boolean; onToggle: () => void }) {
  const Icon = show ? EyeOff : Eye
  return (
    <button
      type="button"
      aria-label={show ? 'Hide value' : 'Show value'}
      onClick={onToggle}
      className="absolute top-1/2 right-0 grid size-control -translate-y-1/2 place-items-center rounded-control text-muted-text hover:text-heading"
    >
      <Icon aria-hidden className="size-4" />
    </button>
  )
}

interface PasswordInputProps extends ComponentPropsWithRef<'input'> {
  /** For fields that are shown and hidden together; without it the field keeps its own state. */
  show?: boolean
  onToggle?: () => void
}

/** The field for passwords and other secrets, hidden until its reader wants to see them. */
export function PasswordInput({ show, onToggle, className, ...props }: PasswordInputProps) {
  const [own, setOwn] = useState(false)
  const shown = show ?? own
  return (
    <div className="relative">
      <Input {...props} type={shown ? 'text' : 'password'} className={cn('pr-control', className)} />
      <PasswordToggle show={shown} onToggle={onToggle ?? (() => setOwn(!own))} />
    </div>
  )
}
