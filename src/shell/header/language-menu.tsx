import { ChevronDown, Globe } from 'lucide-react'
import { Button } from '@/ui/base/button'
import { MenuButton } from '@/ui/overlay/on-demand'
import { useDashboardLanguage } from '../shop-format'
import { TourStep } from '../tour/tour-step'

const loadMenu = () => import('./language-menu-entries')

export function LanguageMenu() {
  const language = useDashboardLanguage()
  return (
    <TourStep id="header.profile">
      <div className="max-sm:hidden">
        <MenuButton load={loadMenu}>
          <Button variant="ghost" title="Language" className="px-2.5 md:max-lg:px-2 md:max-lg:[&_svg]:hidden">
            <span className="sr-only">Language</span>
            <Globe aria-hidden />
            <span className="uppercase">{language}</span>
            <ChevronDown aria-hidden />
          </Button>
        </MenuButton>
      </div>
    </TourStep>
  )
}
