import { LoaderCircle } from 'lucide-react'
import { type ReactNode, useEffect, useLayoutEffect } from 'react'
import { preloadRecaptcha, recaptchaEnabled } from '@/lib/recaptcha'
import { prefersDark } from '@/ui/theme'

/** The ground of every page without a session, with a street of shops along its foot. */
export const PublicGround = ({ children }: { children: ReactNode }) => (
  <div
    // A page rendered ahead of time is drawn over by the program: nothing typed into it would last.
    inert={typeof document === 'undefined'}
    className="light relative flex min-h-dvh flex-col items-center gap-4 bg-background px-3 text-text before:flex-1 after:min-h-22 after:flex-1 md:before:min-h-6"
  >
    <ThemeForcer />
    {children}
    <Street />
  </div>
)

/** One card on the ground, with the notice that its forms need. */
export const PublicPage = ({ children }: { children: ReactNode }) => (
  <PublicGround>
    <main className="@container relative grid w-full max-w-100 grid-cols-1 gap-3.5 rounded-card bg-card px-5 py-6 md:p-8">
      {children}
    </main>
    <RecaptchaNotice />
  </PublicGround>
)

interface PublicHeaderProps {
  title: ReactNode
  children?: ReactNode
}

/** The brand mark, what the page is for, and a line that says how. */
export const PublicHeader = ({ title, children }: PublicHeaderProps) => (
  <header>
    <img src="/brand-mark.svg" alt="Marquelo" width={40} height={40} className="mb-4 -ml-0.75" />
    <h1 className="text-title-large font-semibold tracking-[-0.018em] text-heading">{title}</h1>
    {children && <p className="text-muted-text">{children}</p>}
  </header>
)

/** Stands in the card while it is not yet known what it will show. */
export const PublicSpinner = () => (
  <div role="status" aria-label="Loading" className="grid min-h-60 place-items-center">
    <LoaderCircle aria-hidden className="size-6 animate-spin text-muted-text" />
  </div>
)

/** Public pages are always light; a dashboard that was dark is dark again afterwards. */
function ThemeForcer() {
  useLayoutEffect(() => {
    const { classList } = document.documentElement
    classList.remove('dark')
    return () => void (prefersDark() && classList.add('dark'))
  }, [])
  return null
}

function RecaptchaNotice() {
  useEffect(preloadRecaptcha, [])
  if (!recaptchaEnabled) return null
  return (
    <footer className="relative max-w-88 text-center text-small text-muted-text">
      This site is protected by reCAPTCHA and the Google{' '}
      <OutsideLink href="https://policies.google.com/privacy">Privacy Policy</OutsideLink> and{' '}
      <OutsideLink href="https://policies.google.com/terms">Terms of Service</OutsideLink> apply.
    </footer>
  )
}

const OutsideLink = (props: { href: string; children: string }) => (
  <a {...props} target="_blank" rel="noopener noreferrer" className="underline underline-offset-2" />
)

const SHOP = 'M0 5a5 5 0 0 1 5-5h10a5 5 0 0 1 5 5v13h-4V7a2 2 0 0 0-4 0v11H8V7a2 2 0 0 0-4 0v11H0Z'

/** One shop has its light on: the visitor's. Its neighbours go on to both sides, however wide the window is. */
const Street = () => (
  <div aria-hidden className="pointer-events-none absolute inset-x-0 bottom-0 h-18 overflow-hidden">
    <svg
      aria-hidden
      viewBox="0 0 20 18"
      className="absolute left-[calc(50%+6.5rem)] h-18 w-20 overflow-visible md:left-[calc(50%+15.5rem)]"
    >
      <pattern id="street" width="24" height="18" patternUnits="userSpaceOnUse">
        <path d={SHOP} className="fill-border" />
      </pattern>
      <rect x="-1200" width="2400" height="18" fill="url(#street)" />
      <path d={SHOP} className="fill-brand" />
      <path d="M12 18V7a2 2 0 0 1 4 0v11Z" className="fill-brand-light" />
    </svg>
  </div>
)
