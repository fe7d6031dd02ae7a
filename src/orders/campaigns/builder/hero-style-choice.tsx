import { CAMPAIGN_HERO_STYLES } from '@/data/orders/order-links'
import { ChoiceCard } from '@/ui/base/choice-card'
import { cn } from '@/ui/cn'
import type { HeroStyle } from './campaign-form'
import { HERO_STYLE_TEXTS } from './campaign-words'

interface HeroStyleChoiceProps {
  value: HeroStyle
  onChange: (style: HeroStyle) => void
  accent: string
}

export const HeroStyleChoice = ({ value, onChange, accent }: HeroStyleChoiceProps) => (
  <div className="grid gap-2 @lg:grid-cols-3">
    {CAMPAIGN_HERO_STYLES.map((style) => (
      <ChoiceCard
        key={style}
        chosen={style === value}
        onClick={() => onChange(style)}
        picture={<Diagram style={style} accent={accent} />}
        {...HERO_STYLE_TEXTS[style]}
      />
    ))}
  </div>
)

const FRAMES: Record<HeroStyle, { frame: string; lines: string }> = {
  classic: { frame: 'grid-rows-[1fr_auto]', lines: '' },
  split: { frame: 'grid-cols-2', lines: '' },
  spotlight: { frame: '*:[grid-area:1/1]', lines: 'content-end p-1.5 *:bg-card/80' },
}

/** Where cover and words stand. */
const Diagram = ({ style, accent }: { style: HeroStyle; accent: string }) => (
  <span aria-hidden className={cn('mb-2 grid h-13 gap-1.5 rounded-small bg-muted p-1.5', FRAMES[style].frame)}>
    <span className="rounded-[3px]" style={{ background: accent }} />
    <span className={cn('grid content-center gap-1 *:h-1 *:rounded-full *:bg-border-strong', FRAMES[style].lines)}>
      <span />
      <span className="w-3/5" />
    </span>
  </span>
)
