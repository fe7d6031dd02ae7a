import { usePlatformBranding } from '@/data/branding'
import { Link } from '@/lib/navigation'
import { cn } from '@/ui/cn'

/** The name of the platform as its own visitors know it. */
export const usePlatformName = () => usePlatformBranding().data?.name ?? 'Marquelo'

/** Leads home. The styles pick the picture, so that a dark page never shows the light one first. */
export function Logo({ mark = false, className }: { mark?: boolean; className?: string }) {
  const name = usePlatformName()
  return (
    <Link href="/dashboard" className={cn('flex shrink-0 items-center *:h-full *:w-auto', className)}>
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
