import { ExternalLink } from 'lucide-react'
import { useState } from 'react'
import { browser } from '@/lib/browser'
import { Button } from '@/ui/base/button'
import { Dialog, DialogContent, DialogDescription, DialogHeader, DialogTitle } from '@/ui/overlay/dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import type { Bilingual, Guide } from './guide'

interface GuideDialogProps extends OverlayProps {
  guide: Guide
  title: Bilingual
  description: Bilingual
  /** What to do on the service's own pages, at the end. */
  closing: Bilingual
}

const LANGUAGES = ['English', 'বাংলা']

/** Leads through the pages of another service, in the language of the reader's choice. */
export function GuideDialog({ open, onOpenChange, guide, title, description, closing }: GuideDialogProps) {
  const [language, setLanguage] = useState(0)
  const say = (text: Bilingual) => text[language]
  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      <DialogContent className="max-w-xl" lang={language === 0 ? 'en' : 'bn'}>
        <fieldset className="flex gap-1 self-start rounded-control border border-border-strong p-0.5">
          <legend className="sr-only">Language</legend>
          {LANGUAGES.map((name, index) => (
            <button
              key={name}
              type="button"
              aria-pressed={language === index}
              onClick={() => setLanguage(index)}
              className="relative touch-target h-8 rounded-small px-3 text-table font-medium aria-pressed:bg-primary-soft aria-pressed:text-primary-strong"
            >
              {name}
            </button>
          ))}
        </fieldset>
        <DialogHeader>
          <DialogTitle>{say(title)}</DialogTitle>
          <DialogDescription>{say(description)}</DialogDescription>
        </DialogHeader>
        <p className="rounded-control border bg-muted p-3">{say(guide.summary)}</p>
        <section className="grid gap-3">
          <h3 className="font-semibold text-heading">{say(['Steps', 'ধাপসমূহ'])}</h3>
          <ol className="grid gap-3">
            {guide.steps.map((step, index) => (
              <li key={step.title[0]} className="flex gap-3">
                <span className="grid size-6 shrink-0 place-items-center rounded-full bg-primary-soft text-small font-semibold text-primary-strong tabular-nums">
                  {index + 1}
                </span>
                <div className="grid min-w-0 justify-items-start gap-0.5">
                  <p className="font-medium text-heading">{say(step.title)}</p>
                  <p className="text-muted-text">{say(step.text)}</p>
                  {step.link && (
                    <a
                      href={step.link.url}
                      target="_blank"
                      rel="noopener noreferrer"
                      className="inline-flex items-center gap-1 text-primary underline-offset-[3px] hover:underline"
                    >
                      {say(step.link.label)}
                      <ExternalLink aria-hidden className="size-3.5" />
                    </a>
                  )}
                </div>
              </li>
            ))}
          </ol>
        </section>
        <div className="flex flex-wrap items-center justify-between gap-3 rounded-control border p-3">
          <div className="min-w-0">
            <p className="font-medium text-heading">
              {say([`Open the ${guide.label} dashboard`, `${guide.label} ড্যাশবোর্ড খুলুন`])}
            </p>
            <p className="text-table text-muted-text">{say(closing)}</p>
          </div>
          <Button variant="outline" size="sm" onClick={() => browser.open(guide.dashboardUrl)}>
            <ExternalLink aria-hidden />
            {say(['Open dashboard', 'ড্যাশবোর্ড খুলুন'])}
          </Button>
        </div>
      </DialogContent>
    </Dialog>
  )
}
