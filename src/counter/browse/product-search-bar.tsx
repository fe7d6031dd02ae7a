import { ScanLine, Search } from 'lucide-react'
import { type RefObject, useEffect } from 'react'
import { shell } from '@/lib/native/shell'
import { Input } from '@/ui/base/input'
import { cn } from '@/ui/cn'
import { scanBarcode } from '@/ui/scan/scan-barcode'

interface ProductSearchBarProps {
  /** The page's keys call it. */
  ref: RefObject<HTMLInputElement | null>
  value: string
  onChange: (text: string) => void
  /** A code was read, or a text sent with Enter. */
  onScan?: (text: string) => void
  className?: string
}

/** Searches the products as one types, and takes the codes of a scanner, which types as well. */
export function ProductSearchBar({ ref: input, value, onChange, onScan, className }: ProductSearchBarProps) {
  const hasCamera = shell.isActive()
  useEffect(() => {
    if (!shell.isActive()) input.current?.focus()
  }, [input])

  const scanWithCamera = async () => {
    const code = await scanBarcode()
    if (!code) return
    onChange(code)
    onScan?.(code)
  }
  return (
    <div className={cn('relative min-w-0', className)}>
      <Search
        aria-hidden
        className="pointer-events-none absolute inset-y-0 left-3 my-auto size-4 text-muted-text"
        strokeWidth={1.75}
      />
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
          onScan?.(text)
        }}
        className={cn('pl-9 text-ellipsis', hasCamera && 'pr-11')}
      />
      {hasCamera && (
        <button
          type="button"
          aria-label="Scan barcode with camera"
          title="Scan barcode with camera"
          onClick={scanWithCamera}
          className="absolute inset-y-0 right-0 grid w-10 place-items-center rounded-r-control text-muted-text hover:text-heading"
        >
          <ScanLine aria-hidden className="size-4" strokeWidth={1.75} />
        </button>
      )}
    </div>
  )
}
