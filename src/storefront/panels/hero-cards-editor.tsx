import { EMPTY_CARD } from '@/data/storefront/theme-settings'
import { HeroCardEditor } from './hero-card-editor'
import { HERO_CARD_LAYOUTS } from './hero-layouts'
import type { ThemeEditorProps } from './theme-editor-props'

/** The cards of the hero, as many as its layout has. The first change drops what is stored beyond them. */
export function HeroCardsEditor({ value, onChange }: ThemeEditorProps) {
  const layout = HERO_CARD_LAYOUTS[value.hero_template]
  if (!layout) return null
  const cards = Array.from({ length: layout.count }, (_, at) => value.hero_cards[at] ?? EMPTY_CARD)
  return (
    <div className="grid gap-2">
      {cards.map((card, index) => (
        <HeroCardEditor
          // biome-ignore lint/suspicious/noArrayIndexKey: a card is its place in the layout
          key={index}
          index={index}
          card={card}
          isSearch={value.hero_template === 'single-card'}
          aspect={layout.aspect}
          onChange={(changes) =>
            onChange({ hero_cards: cards.map((one, at) => (at === index ? { ...one, ...changes } : one)) })
          }
        />
      ))}
    </div>
  )
}
