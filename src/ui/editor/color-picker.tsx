import { type KeyboardEvent, type PointerEvent, useState } from 'react'
import { fromHsva, fullHex, type Hsva, toHsva } from './color'
import { HexInput } from './hex-input'
import { Slider } from './slider'
import { Swatch } from './swatch'

interface ColorPickerProps {
  value: string
  onChange: (color: string) => void
  /** Names the text field. */
  label: string
}

/** A colour by its saturation and brightness, its hue and its opacity. */
export function ColorPicker({ value, onChange, label }: ColorPickerProps) {
  // Greys have no hue and black has no saturation: only the picker remembers where its knobs stand.
  const [color, setColor] = useState(() => toHsva(value))
  if (fullHex(value) !== fullHex(fromHsva(color))) setColor(toHsva(value))

  const change = (part: Partial<Hsva>) => {
    const next = { ...color, ...part }
    setColor(next)
    onChange(fromHsva(next))
  }
  const opaque = fromHsva({ ...color, opacity: 1 })

  return (
    <div className="grid gap-2">
      <ShadeArea color={color} onChange={change} />
      <Slider
        aria-label="Hue"
        min={0}
        max={359}
        value={Math.round(color.hue)}
        onChange={(hue) => change({ hue })}
        track="linear-gradient(to right, #f00, #ff0, #0f0, #0ff, #00f, #f0f, #f00)"
        knob={`hsl(${color.hue} 100% 50%)`}
        className="md:h-6"
      />
      <Slider
        aria-label="Opacity"
        aria-valuetext={`${Math.round(color.opacity * 100)}%`}
        min={0}
        max={100}
        value={Math.round(color.opacity * 100)}
        onChange={(percent) => change({ opacity: percent / 100 })}
        track={`linear-gradient(to right, transparent, ${opaque}), repeating-conic-gradient(#d5dae1 0 25%, #fff 0 50%) 0 0 / 8px 8px`}
        knob={opaque}
        className="md:h-6"
      />
      <div className="flex items-center gap-2">
        <Swatch color={value} className="size-6 rounded-small" />
        <HexInput aria-label={`${label} hex value`} value={value} onChange={onChange} className="flex-1" />
      </div>
    </div>
  )
}

interface ShadeAreaProps {
  color: Hsva
  onChange: (part: Partial<Hsva>) => void
}

const limit = (part: number) => Math.max(0, Math.min(1, part))

function ShadeArea({ color, onChange }: ShadeAreaProps) {
  const { hue, saturation, value } = color

  const follow = (event: PointerEvent<HTMLDivElement>) => {
    const { left, top, width, height } = event.currentTarget.getBoundingClientRect()
    onChange({
      saturation: limit((event.clientX - left) / width),
      value: limit(1 - (event.clientY - top) / height),
    })
  }
  const step = (event: KeyboardEvent) => {
    const [right, up] = { ArrowRight: [1, 0], ArrowLeft: [-1, 0], ArrowUp: [0, 1], ArrowDown: [0, -1] }[event.key] ?? []
    if (right === undefined || up === undefined) return
    event.preventDefault()
    onChange({ saturation: limit(saturation + right * 0.05), value: limit(value + up * 0.05) })
  }

  return (
    <div
      role="slider"
      tabIndex={0}
      aria-label="Saturation and brightness"
      aria-valuenow={Math.round(saturation * 100)}
      aria-valuetext={`Saturation ${Math.round(saturation * 100)}%, brightness ${Math.round(value * 100)}%`}
      onKeyDown={step}
      onPointerDown={(event) => {
        event.currentTarget.setPointerCapture(event.pointerId)
        follow(event)
      }}
      onPointerMove={(event) => {
        if (event.currentTarget.hasPointerCapture(event.pointerId)) follow(event)
      }}
      className="relative h-36 cursor-crosshair touch-none rounded-control"
      style={{
        background: `linear-gradient(to top, #000, transparent), linear-gradient(to right, #fff, hsl(${hue} 100% 50%))`,
      }}
    >
      <span
        className="pointer-events-none absolute size-4 -translate-1/2 rounded-full border-2 border-[#fff] shadow-float"
        style={{
          left: `${saturation * 100}%`,
          top: `${(1 - value) * 100}%`,
          background: fromHsva({ ...color, opacity: 1 }),
        }}
      />
    </div>
  )
}
