import { OnDemand } from '@/ui/overlay/on-demand'
import { useTour } from './tour'

const loadBar = () => import('./tour-bar')
const stay = () => {}

/** Says above the header that a tour is running. */
export const TourBanner = () => useTour().active && <OnDemand load={loadBar} open onOpenChange={stay} />
