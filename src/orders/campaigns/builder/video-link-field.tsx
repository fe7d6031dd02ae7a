import { Check, Video, X } from 'lucide-react'
import type { ComponentPropsWithRef } from 'react'
import { ProtectedControl } from '@/ui/base/can'
import { Input } from '@/ui/base/input'
import { detectVideoProvider } from './video-provider'

interface VideoLinkFieldProps extends Omit<ComponentPropsWithRef<'input'>, 'value' | 'onChange'> {
  value: string
  onChange: (address: string) => void
  /** Why some users can't change it. */
  lockedMessage: string
}

/** The address of a video, and whether the campaign's page can play it. */
export function VideoLinkField({ value, onChange, lockedMessage, ...props }: VideoLinkFieldProps) {
  const player = detectVideoProvider(value)
  return (
    <div className="grid min-w-0 gap-1">
      <ProtectedControl ability="sales.campaign_links.video.edit" lockedMessage={lockedMessage}>
        <div className="relative">
          <Video aria-hidden className="pointer-events-none absolute inset-y-0 left-3 my-auto size-4 text-muted-text" />
          <Input
            placeholder="https://www.youtube.com/watch?v=…"
            {...props}
            inputMode="url"
            autoComplete="off"
            maxLength={500}
            value={value}
            onChange={(event) => onChange(event.target.value)}
            className="pl-9"
          />
        </div>
      </ProtectedControl>
      {value.trim() &&
        (player ? (
          <p className="flex items-center gap-1 text-small text-success-strong">
            <Check aria-hidden className="size-3 shrink-0" strokeWidth={2.5} />
            {player} detected
          </p>
        ) : (
          <p className="flex gap-1 text-small text-warning-strong">
            <X aria-hidden className="mt-0.5 size-3 shrink-0" strokeWidth={2.5} />
            Not a player we can embed — this will be skipped on the campaign page.
          </p>
        ))}
    </div>
  )
}
