import { navigate } from '@/lib/navigation'
import { Dialog, DialogContent, DialogTitle } from '@/ui/overlay/dialog'
import type { NavSection } from '../navigation/nav-entry'
import type { OverlayProps } from '../on-demand'
import { rememberSearch } from './recent-searches'
import { SearchPalette } from './search-palette'

export default function QuickSearchDialog({ sections, ...state }: OverlayProps & { sections: NavSection[] }) {
  return (
    <Dialog {...state}>
      <DialogContent
        hideClose
        className="max-w-2xl gap-0 p-0 max-md:h-[88dvh] max-md:pt-4 md:top-[12dvh] md:translate-y-0"
      >
        <DialogTitle className="sr-only">Search</DialogTitle>
        <SearchPalette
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
