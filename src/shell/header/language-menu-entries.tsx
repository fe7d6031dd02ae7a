import { Check } from 'lucide-react'
import { DropdownMenuContent, DropdownMenuItem } from '@/ui/base/dropdown-menu'
import { Flag } from '@/ui/flag'
import { DASHBOARD_LANGUAGES, setDashboardLanguage, useDashboardLanguage } from '../shop-format'

export default function LanguageMenuEntries() {
  const current = useDashboardLanguage()
  return (
    <DropdownMenuContent>
      {DASHBOARD_LANGUAGES.map(({ code, label, country }) => (
        <DropdownMenuItem key={code} onSelect={() => setDashboardLanguage(code)}>
          <Flag country={country} />
          {label}
          {code === current && <Check aria-label="Chosen" className="ml-auto" />}
        </DropdownMenuItem>
      ))}
    </DropdownMenuContent>
  )
}
