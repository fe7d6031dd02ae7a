import { useState } from 'react'
import { navigate } from '@/lib/navigation'
import { Dialog, DialogContent, DialogTitle } from '@/ui/overlay/dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import type { NavSection } from '../navigation/nav-entry'
import { rememberSearch } from './recent-searches'
import { SearchPalette } from './search-palette'

export default function QuickSearchDialog({ sections, ...state }: OverlayProps & { sections: NavSection[] }) {
  // Every opening starts empty, also one that comes while the last one still leaves the screen.
  const [openings, setOpenings] = useState({ count: 0, isOpen: false })
  if (openings.isOpen !== state.open) setOpenings({ count: openings.count + Number(state.open), isOpen: state.open })
  return (
    <Dialog {...state}>
      <DialogContent
        hideClose
        className="max-w-2xl gap-0 p-0 max-md:h-[88dvh] max-md:pt-4 md:top-[12dvh] md:translate-y-0"
      >
        <DialogTitle className="sr-only">Search</DialogTitle>
        <SearchPalette
          key={openings.count}
          sections={sections}
          onOpenPage={(href, recent) => {
            if (recent) rememberSearch(recent)
            state.onOpenChange(false)
            navigate(href)
          }}
        />
      </DialogContent>
    </Dialog>
  )
}
