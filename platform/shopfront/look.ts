import type { CSSProperties } from 'react'
import { FONT_OPTIONS } from '@/data/storefront/fonts'
import type { ThemeSettings } from '@/data/storefront/theme-settings'

const GAPS = { compact: '0.5rem', comfortable: '1rem', spacious: '1.5rem' }
const SPACES = { tight: '1rem', normal: '1.75rem', loose: '3rem' }
const SHADOWS = {
  hairline: '0 0 0 1px var(--line)',
  subtle: '0 0 0 1px var(--line), 0 1px 3px rgb(0 0 0 / 8%)',
  elevated: '0 8px 24px rgb(0 0 0 / 14%)',
  'flat-bold': '0 0 0 2px var(--ink)',
  glass: '0 0 0 1px rgb(255 255 255 / 60%), 0 8px 24px rgb(0 0 0 / 8%)',
}

const fontOf = (name: string) => FONT_OPTIONS.find(({ value }) => value === name)?.css

/** The theme as variables, from which `shop.css` draws everything. */
export const lookOf = (theme: ThemeSettings) =>
  ({
    '--ink': theme.ink,
    '--paper': theme.paper,
    '--thread': theme.thread,
    '--denim': theme.denim,
    '--card': theme.card,
    '--oat': theme.oat,
    '--line': theme.line,
    '--muted': theme.muted,
    '--radius': theme.radius,
    '--radius-small': theme.radius_sm,
    '--width': theme.container_width,
    '--heading': fontOf(theme.heading_font),
    '--body': fontOf(theme.body_font),
    '--gap': GAPS[theme.layout_density],
    '--space': SPACES[theme.section_spacing],
    '--shadow': SHADOWS[theme.shadow_style],
  }) as CSSProperties

/** A colour, or a picture, laid thinner. */
export const faded = (color: string, percent: number) => `color-mix(in srgb, ${color} ${percent}%, transparent)`

/** An address as CSS takes it. */
export const cssUrl = (address: string) =>
  `url("${address.replaceAll(/["\\\n]/g, (sign) => encodeURIComponent(sign))}")`
