/** The styles pick the picture, so that a dark page never shows the light one first. */
export const PoweredBy = () => (
  <div className="shrink-0 text-right text-label text-muted-text">
    Powered by
    <img src="/light-logo.svg" alt="Marquelo" className="ml-auto block h-3.5 dark:hidden" />
    <img src="/dark-logo.svg" alt="Marquelo" className="ml-auto hidden h-3.5 dark:block" />
  </div>
)
