import { Camera, ScanLine } from 'lucide-react'
import type { Ref } from 'react'
import { plainDigits } from '@/lib/digits'
import { shell } from '@/lib/native/shell'
import { Input } from '@/ui/base/input'
import { cn } from '@/ui/cn'
import { CameraButton } from './camera-button'

interface ScanInputProps {
  value: string
  onChange: (text: string) => void
  /** A code was read, or a text sent with Enter. The field is empty by then. */
  onScan: (code: string) => void
  placeholder?: string
  autoFocus?: boolean
  'aria-label'?: string
  ref?: Ref<HTMLInputElement>
}

/** Takes the codes of a scanner, which types them, and whatever is typed by hand; in the Android app also by camera. */
export function ScanInput({
  value,
  onChange,
  onScan,
  placeholder = 'Scan a barcode or search…',
  'aria-label': label = 'Scan or search',
  ...input
}: ScanInputProps) {
  const hasCamera = shell.isActive()
  const take = (text: string) => {
    const code = plainDigits(text).trim()
    if (!code) return
    onScan(code)
    onChange('')
  }
  return (
    <div className="relative min-w-0">
      <ScanLine aria-hidden className="pointer-events-none absolute inset-y-0 left-3 my-auto size-4 text-muted-text" />
      <Input
        {...input}
        aria-label={label}
        placeholder={placeholder}
        autoComplete="off"
        enterKeyHint="search"
        value={value}
        onChange={(event) => onChange(event.target.value)}
        onKeyDown={(event) => {
          if (event.key !== 'Enter' || event.nativeEvent.isComposing) return
          event.preventDefault()
          take(event.currentTarget.value)
        }}
        className={cn('pl-9 text-ellipsis', hasCamera && 'pr-12')}
      />
      <CameraButton
        onScan={take}
        icon={Camera}
        className="inset-y-px right-px border-l border-border-strong text-heading"
      />
    </div>
  )
}
