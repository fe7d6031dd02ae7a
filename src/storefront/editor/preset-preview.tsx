import type { CSSProperties } from 'react'
import { FONT_OPTIONS } from '@/data/storefront/fonts'
import type { ThemePreset } from '@/data/storefront/theme-presets'
import { THEME_DEFAULTS, type ThemeSettings } from '@/data/storefront/theme-settings'
import { DENSITY_OPTIONS, labelOf } from '@/data/storefront/theme-vocabularies'

const fontOf = (value: string) => FONT_OPTIONS.find((font) => font.value === value)?.css

/** Whatever a preset leaves open is drawn as in a new shop. */
const look = (preset: ThemePreset): ThemeSettings => ({ ...THEME_DEFAULTS, ...preset.settings })

function buttonOf({ button_style, thread, denim, oat, paper }: ThemeSettings): CSSProperties {
  if (button_style === 'outline') return { color: thread, border: `1px solid ${thread}` }
  if (button_style === 'soft') return { color: thread, background: oat }
  const background = button_style === 'gradient' ? `linear-gradient(135deg, ${thread}, ${denim})` : thread
  return { color: paper, background }
}

function caption({ heading_font, body_font, layout_density, grid_columns }: ThemeSettings) {
  const fonts = [...new Set([heading_font, body_font])].map((font) => labelOf(FONT_OPTIONS, font)).join(' / ')
  return `${fonts} · ${labelOf(DENSITY_OPTIONS, layout_density)} · ${grid_columns} per row`
}

/** A preset as a small piece of its storefront. */
export function PresetPreview({ preset }: { preset: ThemePreset }) {
  const theme = look(preset)
  const { paper, ink, card, line, oat, muted, radius, radius_sm } = theme
  const columns = [1, 2, 3, 4].slice(0, theme.grid_columns)
  return (
    <span className="grid gap-2">
      <span className="grid gap-2 rounded-small border p-2.5" style={{ background: paper, borderColor: line }}>
        <span className="flex items-center justify-between gap-2 text-table font-semibold">
          <span className="truncate" style={{ color: ink, fontFamily: fontOf(theme.heading_font) }}>
            {preset.vertical}
          </span>
          <span
            className="shrink-0 px-2 py-0.5 text-small"
            style={{ ...buttonOf(theme), borderRadius: radius_sm, fontFamily: fontOf(theme.body_font) }}
          >
            {theme.action_label}
          </span>
        </span>
        <span className="grid gap-2" style={{ gridTemplateColumns: `repeat(${columns.length}, minmax(0, 1fr))` }}>
          {columns.map((column) => (
            <span
              key={column}
              className="grid gap-1 border p-1"
              style={{ background: card, borderColor: line, borderRadius: radius }}
            >
              <span className="h-6" style={{ background: oat, borderRadius: radius_sm }} />
              <span className="h-[3px] w-3/5 opacity-60" style={{ background: muted }} />
            </span>
          ))}
        </span>
      </span>
      <span className="text-table text-muted-text">{caption(theme)}</span>
    </span>
  )
}
