import { ScanLine, Search } from 'lucide-react'
import { type RefObject, useEffect, useRef } from 'react'
import { shell } from '@/lib/native/shell'
import { Input } from '@/ui/base/input'
import { cn } from '@/ui/cn'
import { scanBarcode } from '@/ui/scan/scan-barcode'

interface ProductSearchBarProps {
  value: string
  onChange: (text: string) => void
  /** A code was read, or a text sent with Enter. */
  onScan?: (text: string) => void
  className?: string
}

/** Searches the products as one types, and takes the codes of a scanner, which types as well. */
export function ProductSearchBar({ value, onChange, onScan, className }: ProductSearchBarProps) {
  const input = useRef<HTMLInputElement>(null)
  const hasCamera = shell.isActive()
  useKeysFromAnywhere(input)
  useEffect(() => {
    if (!shell.isActive()) input.current?.focus()
  }, [])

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

const typesItself = (target: EventTarget | null) =>
  target instanceof HTMLElement && (target.isContentEditable || target.matches('input, textarea, select'))

/**
 * Ctrl+F searches here, and so does whatever is typed outside of fields and dialogs: the Enter that ends a scanned code
 * would otherwise press the last button again.
 */
function useKeysFromAnywhere(input: RefObject<HTMLInputElement | null>) {
  useEffect(() => {
    const take = (event: KeyboardEvent) => {
      const { key, ctrlKey, metaKey, altKey, target } = event
      // One that is closing has nothing left to type into, and the next customer's goods are being scanned.
      const dialogs = document.querySelectorAll(':is([role="dialog"], [role="alertdialog"]):not([data-state="closed"])')
      if ([...dialogs].some((dialog) => !dialog.contains(input.current))) return
      const searches = (ctrlKey || metaKey) && key.toLowerCase() === 'f'
      const types = !ctrlKey && !metaKey && !altKey && /^[\p{L}\p{N}]$/u.test(key) && !typesItself(target)
      if (searches) event.preventDefault()
      if (!searches && !types) return
      input.current?.focus()
      input.current?.select()
    }
    window.addEventListener('keydown', take)
    return () => window.removeEventListener('keydown', take)
  }, [input])
}
