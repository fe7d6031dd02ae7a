import { Search, X } from 'lucide-react'
import { Button } from '@/ui/base/button'
import { Input } from '@/ui/base/input'
import { openQuickSearch } from '../search/open-quick-search'
import { ThemeButton } from '../theme-button'

/** The time in which the phone's menu leaves the screen. */
const CLOSING = 250

/** Stands in the sidebar, and with a way to close in the phone's menu. */
export function SidebarSearchBar({ onClose }: { onClose?: () => void }) {
  const search = () => {
    onClose?.()
    if (onClose) setTimeout(openQuickSearch, CLOSING)
    else openQuickSearch()
  }
  return (
    <div className="flex gap-1">
      <div className="relative min-w-0 flex-1">
        <Search aria-hidden className="absolute top-1/2 left-2.5 size-4 -translate-y-1/2 text-muted-text" />
        <Input
          readOnly
          // The button beside it does the same by keyboard: a field that opens on focus could not be tabbed past.
          tabIndex={-1}
          aria-label="Search everywhere"
          placeholder="Search…"
          onClick={search}
          onFocus={(event) => event.currentTarget.blur()}
          className="cursor-pointer border-border-strong pr-9 pl-8.5 text-table shadow-none"
        />
        <span
          aria-hidden
          className="pointer-events-none absolute top-1/2 right-2.5 hidden -translate-y-1/2 text-label text-muted-text sm:block"
        >
          ⌘K
        </span>
      </div>
      <Button variant="ghost" size="icon" aria-label="Search" onClick={search}>
        <Search aria-hidden />
      </Button>
      <ThemeButton />
      {onClose && (
        <Button variant="ghost" size="icon" aria-label="Close menu" onClick={onClose}>
          <X aria-hidden />
        </Button>
      )}
    </div>
  )
}
