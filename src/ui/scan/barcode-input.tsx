import type { ComponentPropsWithRef } from 'react'
import { shell } from '@/lib/native/shell'
import { cn } from '@/ui/cn'
import { DigitsInput } from '@/ui/input/digits-input'
import { CameraButton } from './camera-button'

interface BarcodeInputProps extends Omit<ComponentPropsWithRef<'input'>, 'value' | 'onChange'> {
  value: string
  onChange: (code: string) => void
}

/** A barcode: typed, read by a scanner that types, or, inside the Android app, read with the camera. */
export function BarcodeInput({ value, onChange, className, ...props }: BarcodeInputProps) {
  const hasCamera = shell.isActive()
  return (
    <div className="relative min-w-0">
      <DigitsInput
        placeholder="UPC / EAN barcode"
        autoComplete="off"
        {...props}
        value={value}
        onChange={onChange}
        // Scanners end each code with Enter, which must not send the form around it.
        onKeyDown={(event) => event.key === 'Enter' && event.preventDefault()}
        className={cn(hasCamera && 'pr-11', className)}
      />
      <CameraButton onScan={onChange} />
    </div>
  )
}
