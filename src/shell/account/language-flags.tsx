import { cn } from '@/ui/cn'
import { Flag } from '@/ui/flag'
import { DASHBOARD_LANGUAGES, setDashboardLanguage, useDashboardLanguage } from '../shop-format'

/** Both languages at a glance; pressing one leaves the menu around it open. */
export function LanguageFlags() {
  const current = useDashboardLanguage()
  return (
    <span className="ml-auto flex gap-1">
      {DASHBOARD_LANGUAGES.map(({ code, label, country }) => (
        <button
          key={code}
          type="button"
          aria-label={label}
          aria-pressed={code === current}
          onClick={(event) => {
            event.stopPropagation()
            setDashboardLanguage(code)
          }}
          className={cn(
            'rounded-small border p-1 max-md:p-2.5',
            code === current ? 'border-primary' : 'border-transparent opacity-55',
          )}
        >
          <Flag country={country} />
        </button>
      ))}
    </span>
  )
}
