import type { CSSProperties } from 'react'
import { EMPTY_CARD, type HeroCard, type HeroSlide, type ThemeSettings } from '@/data/storefront/theme-settings'
import { DEFAULT_WORDING } from '@/data/storefront/theme-vocabularies'
import { buttonLook } from '@/storefront/panels/button-look'
import { HERO_CARD_LAYOUTS } from '@/storefront/panels/hero-layouts'
import { cssUrl, faded } from './look'
import { SearchForm } from './search-form'
import { addressOf, useVisit } from './visit'

/** What the first card says until the merchant has written something. */
function usualCard(theme: ThemeSettings): HeroCard {
  const usual = DEFAULT_WORDING[theme.language]
  return {
    ...EMPTY_CARD,
    title: theme.hero_headline || usual.hero_headline,
    subtitle: theme.hero_subline || usual.hero_subline,
    button_text: theme.hero_cta || usual.hero_cta,
    bg_color: theme.hero_bg && faded(theme.hero_bg, theme.hero_bg_color_opacity),
    bg_image: theme.hero_image,
    align: theme.hero_text_align,
  }
}

/** On a picture an outline alone would be hard to read. */
const heroButton = (theme: ThemeSettings): CSSProperties => ({
  ...buttonLook(theme),
  ...(theme.button_style === 'outline' && { background: theme.card }),
})

const isBlank = (card: HeroCard) => !card.title && !card.subtitle && !card.button_text && !card.bg_image

function Card({ card, searches }: { card: HeroCard; searches: boolean }) {
  const visit = useVisit()
  const { theme, words } = visit
  const background = card.bg_color || theme.ink
  return (
    <div
      className={`hero-card is-${card.align}`}
      style={{
        background: card.bg_image ? `${cssUrl(card.bg_image.url)} center / cover, ${background}` : background,
      }}
    >
      <h2 style={{ color: card.title_color || '#ffffff' }}>{card.title}</h2>
      {card.subtitle && <p style={{ color: card.subtitle_color || '#ffffffcc' }}>{card.subtitle}</p>}
      {searches ? (
        <SearchForm style={{ background: card.search_bg || '#ffffff' }}>
          <button type="submit" style={{ background: card.button_color || theme.thread, color: '#ffffff' }}>
            {card.button_text || words.find}
          </button>
        </SearchForm>
      ) : (
        card.button_text && (
          <a
            className="button"
            href={addressOf(visit, card.button_link)}
            style={{ ...heroButton(theme), ...(card.button_color && { background: card.button_color }) }}
          >
            {card.button_text}
          </a>
        )
      )}
    </div>
  )
}

function Slide({ slide }: { slide: HeroSlide }) {
  const visit = useVisit()
  const shade = slide.headline || slide.subline || slide.cta ? slide.overlay : 0
  return (
    <div
      className={`slide is-${slide.align}`}
      style={{
        background: `linear-gradient(rgb(0 0 0 / ${shade}%) 0 100%), ${cssUrl(slide.image?.url ?? '')} center / cover`,
      }}
    >
      {slide.headline && <h2>{slide.headline}</h2>}
      {slide.subline && <p>{slide.subline}</p>}
      {slide.cta && (
        <a className="button" href={addressOf(visit, slide.url)} style={heroButton(visit.theme)}>
          {slide.cta}
        </a>
      )}
    </div>
  )
}

/** The slides stand still for their time, one after the other. */
function slideSteps(count: number) {
  const steps = Array.from({ length: count }, (_, at) => {
    const [from, to] = [(at / count) * 100, ((at + 0.9) / count) * 100]
    return `${from}%, ${to}% { transform: translateX(${-100 * at}%) }`
  })
  return `@keyframes slides { ${steps.join(' ')} 100% { transform: translateX(0) } }`
}

function Slides({ slides }: { slides: HeroSlide[] }) {
  const { theme } = useVisit()
  const moves = theme.hero_autoplay && slides.length > 1
  const time = { '--time': `${theme.hero_autoplay_speed * slides.length}ms` } as CSSProperties
  return (
    <div className={moves ? 'slides is-moving' : 'slides'} style={time}>
      {moves && <style>{slideSteps(slides.length)}</style>}
      {slides.map((slide, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a slide is known by nothing but its place
        <Slide key={index} slide={slide} />
      ))}
    </div>
  )
}

/** The banner of the home page. What it says belongs to the theme. */
export function Hero() {
  const { theme } = useVisit()
  const layout = HERO_CARD_LAYOUTS[theme.hero_template]
  const slides = theme.hero_slides.filter((slide) => slide.image)
  if (!layout && slides.length > 0) return <Slides slides={slides} />
  // Until there are slides, the cards written for another layout say what the merchant has to say.
  const own = layout
    ? Array.from({ length: layout.count }, (_, at) => theme.hero_cards[at] ?? EMPTY_CARD)
    : theme.hero_cards.filter((card) => !isBlank(card))
  // The usual one needs no empty ones beside it.
  const cards = own.every(isBlank) ? [usualCard(theme)] : own
  return (
    <div className={cards.length > 1 ? 'hero-cards is-many' : 'hero-cards'}>
      {cards.map((card, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a card is known by nothing but its place
        <Card key={index} card={card} searches={layout?.count === 1 || card.action === 'search'} />
      ))}
    </div>
  )
}
