import { X } from 'lucide-react'
import { Fragment } from 'react'
import type { ThemeSettings } from '@/data/storefront/theme-settings'
import { ANNOUNCEMENT_ICONS, announcementColors, announcementMessages } from './announcement'

/** The strip as customers will see it, standing still. */
export function AnnouncementStrip({ theme }: { theme: ThemeSettings }) {
  const messages = announcementMessages(theme)
  const Mark =
    theme.topbar_icon === 'none' ? null : ANNOUNCEMENT_ICONS.find(({ value }) => value === theme.topbar_icon)?.icon
  return (
    <div
      className="flex h-8 min-w-0 items-center gap-2 rounded-small border px-2.5 text-small"
      style={announcementColors(theme)}
    >
      <div className="flex min-w-0 flex-1 items-center justify-center gap-2">
        {messages.length === 0 && <span className="truncate opacity-70">Your message shows here</span>}
        {messages.map((message, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the same message may be said twice
          <Fragment key={index}>
            {index > 0 && !Mark && <span className="opacity-70">·</span>}
            <span className="flex min-w-0 items-center gap-1">
              {Mark && <Mark aria-hidden className="size-3.5 shrink-0" />}
              <span className="truncate">{message}</span>
            </span>
          </Fragment>
        ))}
      </div>
      {theme.topbar_dismissible && <X aria-hidden className="size-3.5 shrink-0" />}
    </div>
  )
}
