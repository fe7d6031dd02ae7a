import { ScanLine } from 'lucide-react'
import type { ComponentPropsWithRef } from 'react'
import { shell } from '@/lib/native/shell'
import { Input } from '@/ui/base/input'
import { cn } from '@/ui/cn'
import { scanBarcode } from './scan-barcode'

interface BarcodeInputProps extends Omit<ComponentPropsWithRef<'input'>, 'value' | 'onChange'> {
  value: string
  onChange: (code: string) => void
}

/** A barcode: typed, read by a scanner that types, or, inside the Android app, read with the camera. */
export function BarcodeInput({ value, onChange, className, ...props }: BarcodeInputProps) {
  const hasCamera = shell.isActive()
  const scan = async () => {
    const code = await scanBarcode()
    if (code) onChange(code)
  }
  return (
    <div className="relative min-w-0">
      <Input
        placeholder="UPC / EAN barcode"
        autoComplete="off"
        {...props}
        value={value}
        onChange={(event) => onChange(event.target.value)}
        // Scanners end each code with Enter, which must not send the form around it.
        onKeyDown={(event) => event.key === 'Enter' && event.preventDefault()}
        className={cn(hasCamera && 'pr-11', className)}
      />
      {hasCamera && (
        <button
          type="button"
          aria-label="Scan barcode with camera"
          title="Scan barcode with camera"
          onClick={scan}
          className="absolute inset-y-0 right-0 grid w-10 place-items-center rounded-r-control text-muted-text hover:text-heading"
        >
          <ScanLine aria-hidden className="size-4" strokeWidth={1.75} />
        </button>
      )}
    </div>
  )
}
