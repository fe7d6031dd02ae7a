/*
 * Offers to resume or discard a saved draft. It keeps no state and touches no draft itself: each
 * button calls the handler it was given, so the parent decides when the card shows and goes.
 */
import { Button } from '@/ui/base/button'
import { Card } from '@/ui/base/card'

interface DraftBannerProps {
  onResume: () => void
  onDiscard: () => void
}

export const DraftBanner = ({ onResume, onDiscard }: DraftBannerProps) => (
  <Card className="flex flex-wrap items-center gap-2 py-2 pr-2 pl-4 max-md:px-3 max-md:py-2.5">
    <p className="mr-auto text-heading max-md:basis-full">A saved draft was found for this import.</p>
    <Button size="sm" className="max-md:flex-1" onClick={onResume}>
      Resume draft
    </Button>
    <Button size="sm" variant="outline" className="max-md:flex-1" onClick={onDiscard}>
      Discard
    </Button>
  </Card>
)
