import { Search } from 'lucide-react'
import { useEffect, useState } from 'react'
import { Button } from '@/ui/base/button'
import { OnDemand } from '@/ui/overlay/on-demand'
import { useVisibleNav } from '../navigation/visible-nav'
import { OPEN_QUICK_SEARCH } from './open-quick-search'

const loadDialog = () => import('./quick-search-dialog')

/** The header's search button. The dialog also opens by Ctrl+K and from the search fields of the frame. */
export function QuickSearch() {
  const sections = useVisibleNav()
  const [open, setOpen] = useState(false)
  useEffect(() => {
    const show = () => setOpen(true)
    const toggle = (event: KeyboardEvent) => {
      if (!(event.metaKey || event.ctrlKey) || event.key?.toLowerCase() !== 'k') return
      event.preventDefault()
      setOpen((isOpen) => !isOpen)
    }
    window.addEventListener(OPEN_QUICK_SEARCH, show)
    window.addEventListener('keydown', toggle)
    return () => {
      window.removeEventListener(OPEN_QUICK_SEARCH, show)
      window.removeEventListener('keydown', toggle)
    }
  }, [])
  return (
    <>
      <Button
        variant="ghost"
        size="icon"
        aria-label="Search"
        title="Search (⌘K)"
        onPointerEnter={() => loadDialog().catch(() => {})}
        onClick={() => setOpen(true)}
      >
        <Search aria-hidden />
      </Button>
      <OnDemand load={loadDialog} open={open} onOpenChange={setOpen} sections={sections} />
    </>
  )
}
