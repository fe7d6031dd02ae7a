import { type LucideIcon, ScanLine } from 'lucide-react'
import { shell } from '@/lib/native/shell'
import { cn } from '@/ui/cn'
import { scanBarcode } from './scan-barcode'

interface CameraButtonProps {
  onScan: (code: string) => void
  icon?: LucideIcon
  className?: string
}

/** Reads a barcode with the camera, at the right end of a field. Only the Android app has it. */
export function CameraButton({ onScan, icon: Icon = ScanLine, className }: CameraButtonProps) {
  if (!shell.isActive()) return null
  return (
    <button
      type="button"
      aria-label="Scan barcode with camera"
      title="Scan barcode with camera"
      onClick={async () => {
        const code = await scanBarcode()
        if (code) onScan(code)
      }}
      className={cn(
        'absolute inset-y-0 right-0 grid w-10 place-items-center rounded-r-control text-muted-text hover:text-heading',
        className,
      )}
    >
      <Icon aria-hidden className="size-4" />
    </button>
  )
}
