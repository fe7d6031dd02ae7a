import { CircleCheck, CircleX, Info, LoaderCircle, TriangleAlert } from 'lucide-react'
import { Toaster as Sonner, toast } from 'sonner'
import { cn } from '@/ui/cn'
import { useTopPanelEdge } from '@/ui/overlay/open-panels'

const WIDTH = 356

/** Where messages lie, so that they never cover the title of what has opened. */
function placeBeside(edge?: number) {
  if (edge === undefined) return { top: '0.5rem' }
  // Beside a side sheet, if it leaves them room; below the head of one that fills the screen.
  return edge > WIDTH ? { top: '0.5rem', left: edge / 2 } : { top: '4rem' }
}

function Toaster() {
  const { top, left } = placeBeside(useTopPanelEdge())
  return (
    <Sonner
      position="top-center"
      expand
      style={{ left }}
      offset={{ top }}
      // On phones they lie on the header, above the page's title.
      mobileOffset={{ top: `calc(env(safe-area-inset-top) + ${top})`, left: '0.5rem', right: '0.5rem' }}
      className="font-sans!"
      icons={{
        success: <CircleCheck aria-hidden className="size-4 text-success" />,
        error: <CircleX aria-hidden className="size-4 text-destructive" />,
        warning: <TriangleAlert aria-hidden className="size-4 text-warning" />,
        info: <Info aria-hidden className="size-4 text-info" />,
        loading: <LoaderCircle aria-hidden className="size-4 animate-spin text-muted-text" />,
      }}
      toastOptions={{
        unstyled: true,
        classNames: {
          toast: cn(
            'flex w-full items-start gap-2.5 rounded-card bg-card px-3.5 py-3 text-text shadow-float',
            // On phones they lie on the header, whose buttons a thumb finds without looking.
            'max-md:[&:not(:has(button))]:pointer-events-none',
          ),
          icon: 'mt-0.5 shrink-0',
          // It lies over the middle of the message, unless told otherwise.
          loader: 'data-[visible=true]:static! data-[visible=true]:transform-none!',
          title: 'font-medium text-heading',
          description: 'text-muted-text',
          actionButton: 'ml-auto shrink-0 font-medium text-primary underline-offset-[3px] hover:underline',
        },
      }}
    />
  )
}

export default Toaster
export { toast }
