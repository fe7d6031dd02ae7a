import { Download, Smartphone } from 'lucide-react'
import { shell } from '@/lib/native/shell'
import { Button } from '@/ui/base/button'

/** Offers the Android app to whoever meets the dashboard in a browser. */
export const AppDownloadButton = () =>
  !shell.isActive() && (
    <div className="grid grid-cols-1 gap-4">
      <p className="flex items-center gap-3 text-small text-muted-text before:h-px before:flex-1 before:bg-border after:h-px after:flex-1 after:bg-border">
        Run your shop from your phone
      </p>
      <Button
        asChild
        variant="outline"
        size="lg"
        className="h-auto w-full justify-start py-2.5 text-start whitespace-normal"
      >
        {/* This page is served beside the dashboard, not by it. */}
        <a href="/download">
          <Smartphone aria-hidden />
          <span className="grid min-w-0 flex-1">
            <span className="font-semibold text-heading">Download Android App</span>
            <span className="text-small font-normal text-muted-text">Free · POS, orders and printing</span>
          </span>
          <Download aria-hidden />
        </a>
      </Button>
    </div>
  )
