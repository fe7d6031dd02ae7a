import { CircleCheck, Languages } from 'lucide-react'
import { cn } from '@/ui/cn'
import { Flag } from '@/ui/flag'
import { useRecordForm } from '@/ui/form/record-form'
import { setDashboardLanguage, useDashboardLanguage } from '../shop-format'
import { SetupStep, type SetupStepProps } from './setup-step'
import { setupText } from './setup-texts'

const SETUP_LANGUAGES = [
  { code: 'bn', country: 'BD', label: 'বাংলা', hint: 'Bengali' },
  { code: 'en', country: 'GB', label: 'English', hint: 'ইংরেজি' },
] as const

export function LanguageStep({ onNext }: SetupStepProps) {
  const current = useDashboardLanguage()
  const form = useRecordForm({ start: () => ({}) })
  return (
    <SetupStep icon={Languages} title={setupText('langTitle')} help={setupText('langHelp')} form={form} onNext={onNext}>
      <div className="grid gap-3 sm:grid-cols-2">
        {SETUP_LANGUAGES.map(({ code, country, label, hint }) => (
          <button
            key={code}
            type="button"
            aria-pressed={code === current}
            onClick={() => setDashboardLanguage(code)}
            className={cn(
              'flex items-center gap-3 rounded-card border p-4 text-start hover:border-border-strong',
              code === current && 'border-primary bg-selected ring-1 ring-primary hover:border-primary',
            )}
          >
            <Flag country={country} className="h-5 w-7.5" />
            <span className="flex-1">
              <span className="block font-semibold text-heading">{label}</span>
              <span className="block text-small text-muted-text">{hint}</span>
            </span>
            {code === current && <CircleCheck aria-hidden className="size-5 text-primary" />}
          </button>
        ))}
      </div>
    </SetupStep>
  )
}
