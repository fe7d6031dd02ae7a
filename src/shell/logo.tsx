import { usePlatformBranding } from '@/data/shell/branding'
import { Link } from '@/lib/navigation'
import { cn } from '@/ui/cn'

/** The name of the platform as its own visitors know it. */
export const usePlatformName = () => usePlatformBranding().data?.name ?? 'Marquelo'

interface LogoProps {
  mark?: boolean
  /** What it reads as long as the platform's name is unknown. */
  unnamed?: string
  className?: string
}

/** Leads home. The styles pick the picture, so that a dark page never shows the light one first. */
export function Logo({ mark = false, unnamed, className }: LogoProps) {
  const platform = usePlatformName()
  const isNamed = usePlatformBranding().data?.name !== undefined
  const name = isNamed ? platform : (unnamed ?? platform)
  return (
    <Link
      href="/dashboard"
      className={cn('relative touch-target flex shrink-0 items-center *:h-full *:w-auto', className)}
    >
      {mark ? (
        <img src="/brand-mark.svg" alt={name} />
      ) : (
        <>
          <img src="/light-logo.svg" alt={name} className="dark:hidden" />
          <img src="/dark-logo.svg" alt={name} className="hidden dark:block" />
        </>
      )}
    </Link>
  )
}
