import { CloudOff } from 'lucide-react'
import { type ComponentType, use, useEffect, useReducer } from 'react'
import { browser } from '@/lib/browser'
import { Button } from './base/button'
import { EmptyState } from './base/empty-state'

type Load<Props> = () => Promise<{ default: ComponentType<Props> }>

/** The code of a part, and the attempt to fetch it. */
class Code<Props> {
  Part?: ComponentType<Props>
  private attempt?: Promise<void>

  constructor(private readonly load: Load<Props>) {}

  fetch = () => {
    if (this.attempt) return this.attempt
    const attempt = this.load()
      .then(
        (module) => {
          this.Part = module.default
        },
        (error) => console.error(error),
      )
      // React then draws the part at once, instead of waiting for a promise that has long been kept.
      .then(() => void Object.assign(attempt, { status: 'fulfilled' }))
    this.attempt = attempt
    return attempt
  }

  /** Fetches what is missing, while what stands on the page stays. */
  recover = () =>
    this.load().then(
      ({ default: Part }) => {
        this.Part = Part
      },
      () => {},
    )

  forgetFailure = () => {
    if (!this.Part) this.attempt = undefined
  }
}

/** A page, or a part of one, whose code is fetched when it is first shown. What could not be fetched can be asked for again. */
export function lazyPart<Props extends object>(load: Load<Props>) {
  const code = new Code(load)
  return Object.assign((props: Props) => <LazyPart code={code} props={props} />, { preload: code.fetch })
}

function LazyPart<Props extends object>({ code, props }: { code: Code<Props>; props: Props }) {
  const [, drawAgain] = useReducer((count: number) => count + 1, 0)
  useEffect(() => code.forgetFailure, [code])
  use(code.fetch())
  const isMissing = !code.Part
  useEffect(() => {
    if (!isMissing) return
    const recover = async () => {
      await code.recover()
      if (code.Part) drawAgain()
    }
    // Not every line that breaks is one that the browser knows of.
    const timer = setInterval(recover, 10_000)
    window.addEventListener('online', recover)
    return () => {
      clearInterval(timer)
      window.removeEventListener('online', recover)
    }
  }, [code, isMissing])
  if (code.Part) return <code.Part {...props} />
  const tryAgain = () => {
    code.forgetFailure()
    drawAgain()
  }
  return (
    <div role="alert">
      <EmptyState
        icon={CloudOff}
        tone="failed"
        title="This page could not be loaded"
        description="Check your connection and try again. If Marquelo has just been updated, reload the page."
        action={
          <div className="flex gap-2">
            <Button variant="outline" onClick={() => browser.reload()}>
              Reload page
            </Button>
            <Button onClick={tryAgain}>Try again</Button>
          </div>
        }
      />
    </div>
  )
}
