import { Pipette } from 'lucide-react'
import { type ReactNode, useId } from 'react'
import { Label } from '@/ui/base/label'
import { cn } from '@/ui/cn'
import { Popover, PopoverContent, PopoverTrigger } from '@/ui/overlay/popover'
import { fullHex } from './color'
import { ColorPicker } from './color-picker'
import { HexInput } from './hex-input'
import { Swatch } from './swatch'

/** The browser's picker of colours anywhere on the screen; not every browser has one. */
declare global {
  interface Window {
    EyeDropper?: new () => { open: () => Promise<{ sRGBHex: string }> }
  }
}

interface ColorFieldProps {
  label: string
  hint?: ReactNode
  /** "#" and hexadecimal digits; the last two of eight are the opacity. */
  value: string | null | undefined
  onChange: (color: string) => void
}

const partClass = 'grid w-8.5 place-items-center outline-offset-[-2px] hover:bg-hover max-md:w-10'

/** One colour on one line: what it is for, its patch, and its text. */
export function ColorField({ label, hint, value, onChange }: ColorFieldProps) {
  const id = useId()
  const color = value ?? ''
  return (
    <div className="flex items-center justify-between gap-3">
      <div className="min-w-0">
        <Label htmlFor={id}>{label}</Label>
        {hint && (
          <p id={`${id}-hint`} className="text-small text-muted-text">
            {hint}
          </p>
        )}
      </div>
      <div
        className={cn(
          'flex h-control shrink-0 divide-x overflow-hidden rounded-control border border-input bg-card shadow-field',
          'has-[input:focus]:border-primary has-[input:focus]:ring-[3px] has-[input:focus]:ring-primary/22',
        )}
      >
        <Popover>
          <PopoverTrigger>
            <button type="button" aria-label={`${label} colour — opens the colour picker`} className={partClass}>
              <Swatch color={color} className="size-5.5 rounded-small" />
            </button>
          </PopoverTrigger>
          <PopoverContent align="start" className="w-60 p-3 max-md:p-4">
            <ColorPicker label={label} value={color} onChange={onChange} />
          </PopoverContent>
        </Popover>
        {window.EyeDropper && <ScreenPicker opacity={fullHex(color).slice(7)} onPick={onChange} />}
        <HexInput
          id={id}
          aria-describedby={hint ? `${id}-hint` : undefined}
          value={color}
          onChange={onChange}
          className="h-auto w-22 rounded-none border-0 shadow-none focus:ring-0"
        />
      </div>
    </div>
  )
}

function ScreenPicker({ opacity, onPick }: { opacity: string; onPick: (color: string) => void }) {
  const pick = async () => {
    if (!window.EyeDropper) return
    try {
      const { sRGBHex } = await new window.EyeDropper().open()
      onPick(sRGBHex + opacity)
    } catch {
      // Left without a choice.
    }
  }
  return (
    <button
      type="button"
      aria-label="Pick colour from screen"
      title="Pick colour from screen"
      onClick={pick}
      className={partClass}
    >
      <Pipette aria-hidden className="size-4 text-muted-text" />
    </button>
  )
}
