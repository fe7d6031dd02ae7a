import { useEffect } from 'react'
import { useSettings } from '@/data/settings/settings'
import { remember } from '@/lib/storage'
import { isBengali } from '@/ui/bilingual'
import { applyFormatConfig, useFormatConfig } from '@/ui/format'

const KEY = 'lang'

export const DASHBOARD_LANGUAGES = [
  { code: 'en', label: 'English', country: 'GB' },
  { code: 'bn', label: 'বাংলা', country: 'BD' },
] as const

export type DashboardLanguage = (typeof DASHBOARD_LANGUAGES)[number]['code']

const applyLanguage = (language: DashboardLanguage) =>
  applyFormatConfig({ locale: language === 'bn' ? 'bn-BD' : 'en-BD' })

/** The one way to change the dashboard's language; this device remembers it. */
export function setDashboardLanguage(language: DashboardLanguage) {
  remember(KEY, language)
  applyLanguage(language)
}

/** The language in force; the caller follows its changes. */
export function useDashboardLanguage(): DashboardLanguage {
  useFormatConfig()
  return isBengali() ? 'bn' : 'en'
}

const isLanguage = (code: unknown): code is DashboardLanguage => code === 'bn' || code === 'en'

/** Writes money and times as the shop's settings say, in the language chosen on this device, else in the shop's. */
export function useShopFormat() {
  useFormatConfig()
  const settings = useSettings().data?.data
  const usual = settings?.language
  useEffect(() => {
    const language = [localStorage.getItem(KEY), usual].find(isLanguage)
    if (language) applyLanguage(language)
  }, [usual])

  useEffect(() => {
    if (!settings) return
    applyFormatConfig({
      currency: settings.currency,
      symbolPosition: settings.currency_symbol_position === 'right' ? 'right' : 'left',
      decimals: settings.currency_decimals,
      timezone: settings.timezone || undefined,
    })
  }, [settings])
}
