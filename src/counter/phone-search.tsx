import { ScanLine, X } from 'lucide-react'
import type { ReactNode } from 'react'
import { shell } from '@/lib/native/shell'
import { Button } from '@/ui/base/button'
import { scanBarcode } from '@/ui/scan/scan-barcode'

interface PhoneSearchProps {
  onClose: () => void
  children: ReactNode
}

/** Lies over the header of a phone while its user searches. */
export const PhoneSearch = ({ onClose, children }: PhoneSearchProps) => (
  <div className="absolute inset-x-0 top-0 z-20 flex h-14 items-center gap-1 bg-background px-2 md:hidden">
    <div className="min-w-0 flex-1">{children}</div>
    <Button variant="ghost" size="icon" aria-label="Close search" onClick={onClose}>
      <X aria-hidden />
    </Button>
  </div>
)

/** The app reads codes with the phone's camera. */
export function ScanButton({ onScan }: { onScan: (code: string) => void }) {
  if (!shell.isActive()) return null
  const scan = async () => {
    const code = await scanBarcode()
    if (code) onScan(code)
  }
  return (
    <Button variant="ghost" size="icon" aria-label="Scan a barcode" onClick={scan} className="md:hidden">
      <ScanLine aria-hidden />
    </Button>
  )
}
