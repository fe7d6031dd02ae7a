import { Check } from 'lucide-react'
import { DropdownMenu, DropdownMenuContent, DropdownMenuItem, DropdownMenuTrigger } from '@/ui/base/dropdown-menu'
import { Flag } from '@/ui/flag'
import type { MenuProps } from '@/ui/overlay/on-demand'
import { DASHBOARD_LANGUAGES, setDashboardLanguage, useDashboardLanguage } from '../shop-format'

export default function LanguageMenuEntries({ trigger, ...state }: MenuProps) {
  const current = useDashboardLanguage()
  return (
    <DropdownMenu {...state}>
      <DropdownMenuTrigger>{trigger}</DropdownMenuTrigger>
      <DropdownMenuContent>
        {DASHBOARD_LANGUAGES.map(({ code, label, country }) => (
          <DropdownMenuItem key={code} onSelect={() => setDashboardLanguage(code)}>
            <Flag country={country} />
            {label}
            {code === current && <Check aria-label="Chosen" className="ml-auto" />}
          </DropdownMenuItem>
        ))}
      </DropdownMenuContent>
    </DropdownMenu>
  )
}
