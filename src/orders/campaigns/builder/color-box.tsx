import { Button } from '@/ui/base/button'
import { ColorField } from '@/ui/editor/color-field'
import type { SectionProps } from './campaign-fields'
import { accentOf, campaignGradient } from './campaign-gradient'

/** The campaign's one or two colours, and what they look like together. */
export function ColorBox({ form }: SectionProps) {
  const accent = form.value('accent_color')
  const second = form.value('secondary_color')
  const colors = { accent_color: accent.value, secondary_color: second.value }
  return (
    <div className="grid items-center gap-x-6 gap-y-3 rounded-control border p-3 @lg:col-span-2 @2xl:grid-cols-2">
      <ColorField label="Accent colour" hint="Buttons, badges and highlights." {...accent} />
      {second.value ? (
        <>
          <ColorField label="Second colour" hint="The gradient's far end." {...second} />
          <Button variant="outline" size="sm" onClick={() => second.onChange('')} className="justify-self-start">
            Remove gradient
          </Button>
        </>
      ) : (
        <div className="flex flex-wrap items-center justify-between gap-x-3 gap-y-1">
          <div>
            <p className="text-table font-medium text-heading">Gradient</p>
            <p className="text-small text-muted-text">Buttons and the badge fade between the two.</p>
          </div>
          <Button variant="outline" size="sm" onClick={() => second.onChange(accentOf(colors))}>
            Add a second colour
          </Button>
        </div>
      )}
      <div
        aria-hidden
        className="h-6 rounded-small last:@2xl:col-start-2"
        style={{ background: campaignGradient(colors) }}
      />
    </div>
  )
}
