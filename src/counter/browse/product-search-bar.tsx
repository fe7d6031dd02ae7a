import { Search } from 'lucide-react'
import { type RefObject, useEffect } from 'react'
import { shell } from '@/lib/native/shell'
import { Input } from '@/ui/base/input'
import { cn } from '@/ui/cn'
import { CameraButton } from '@/ui/scan/camera-button'

interface ProductSearchBarProps {
  /** The page's keys call it. */
  ref: RefObject<HTMLInputElement | null>
  value: string
  onChange: (text: string) => void
  /** A code was read, or a text sent with Enter. */
  onScan: (text: string) => void
}

/** Searches the products as one types, and takes the codes of a scanner, which types as well. */
export function ProductSearchBar({ ref: input, value, onChange, onScan }: ProductSearchBarProps) {
  const hasCamera = shell.isActive()
  useEffect(() => {
    if (!hasCamera) input.current?.focus()
  }, [input, hasCamera])
  return (
    <div className="relative min-w-0">
      <Search aria-hidden className="pointer-events-none absolute inset-y-0 left-3 my-auto size-4 text-muted-text" />
      <Input
        ref={input}
        aria-label="Search or scan products"
        placeholder="Search products or scan barcode…"
        autoComplete="off"
        enterKeyHint="search"
        value={value}
        onChange={(event) => onChange(event.target.value)}
        onKeyDown={(event) => {
          const text = event.currentTarget.value.trim()
          if (event.key !== 'Enter' || event.nativeEvent.isComposing || !text) return
          // The next code replaces this one, even before it was found.
          event.currentTarget.select()
          onScan(text)
        }}
        className={cn('pl-9 text-ellipsis', hasCamera && 'pr-11')}
      />
      <CameraButton
        onScan={(code) => {
          onChange(code)
          onScan(code)
        }}
      />
    </div>
  )
}
