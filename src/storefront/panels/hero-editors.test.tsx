import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { useState } from 'react'
import { expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { render } from 'vitest-browser-react'
import { EMPTY_CARD, THEME_DEFAULTS, type ThemeSettings } from '@/data/storefront/theme-settings'
import { HeroCardsEditor } from './hero-cards-editor'
import { HeroSlidesEditor } from './hero-slides-editor'

interface EditorsProps {
  start: Partial<ThemeSettings>
  onTheme: (theme: ThemeSettings) => void
}

function Editors({ start, onTheme }: EditorsProps) {
  const [theme, setTheme] = useState({ ...THEME_DEFAULTS, ...start })
  onTheme(theme)
  const change = (changes: Partial<ThemeSettings>) => setTheme((now) => ({ ...now, ...changes }))
  if (theme.hero_template !== 'slider') return <HeroCardsEditor value={theme} onChange={change} />
  return (
    <HeroSlidesEditor
      slides={theme.hero_slides}
      autoplay={theme.hero_autoplay}
      autoplaySpeed={theme.hero_autoplay_speed}
      onChange={change}
    />
  )
}

/** Draws the editors over a theme that they really change, and answers a look at it. */
async function edit(start: Partial<ThemeSettings>) {
  const onTheme = vi.fn<(theme: ThemeSettings) => void>()
  const screen = await render(
    <QueryClientProvider client={new QueryClient()}>
      <Editors {...{ start, onTheme }} />
    </QueryClientProvider>,
  )
  return { screen, theme: () => onTheme.mock.lastCall?.[0] as ThemeSettings }
}

test('three slides are written, put in order by keyboard alone, and one is removed', async () => {
  const { screen, theme } = await edit({ hero_template: 'slider' })
  const headlines = () => theme().hero_slides.map((slide) => slide.headline)
  for (const [index, headline] of ['Sarees', 'Panjabis', 'Eid'].entries()) {
    await screen.getByRole('button', { name: 'Add slide' }).click()
    const edit = screen.getByRole('button', { name: `Edit slide ${index + 1}` })
    await edit.click()
    await screen.getByLabelText('Headline').fill(headline)
    await userEvent.keyboard('{Escape}')
    await expect.element(edit).toHaveFocus()
  }
  screen.getByRole('button', { name: 'Move slide 3 up' }).element().focus()
  await userEvent.keyboard('{Enter}{Enter}')
  expect(headlines()).toEqual(['Eid', 'Sarees', 'Panjabis'])

  await screen.getByRole('button', { name: 'Remove slide 2' }).click()
  await screen.getByRole('button', { name: 'Remove', exact: true }).click()
  expect(headlines()).toEqual(['Eid', 'Panjabis'])
})

test('the time per slide can be typed, and is held within its bounds', async () => {
  const { screen, theme } = await edit({ hero_template: 'slider' })
  const field = screen.getByLabelText('Seconds per slide')
  for (const [typed, stored, left] of [
    ['12', 12_000, '12'],
    ['20', 15_000, '15'],
    ['1', 2_000, '2'],
    ['', 5_000, '5'],
  ] as const) {
    await field.fill(typed)
    await expect.element(field).toHaveValue(typed)
    expect(theme().hero_autoplay_speed).toBe(stored)
    await userEvent.tab()
    await expect.element(field).toHaveValue(left)
  }
})

test('the first change leaves exactly the cards that the layout has', async () => {
  const cards = ['One', 'Two', 'Three', 'Four'].map((title) => ({ ...EMPTY_CARD, title }))
  const { screen, theme } = await edit({ hero_template: 'two-card', hero_cards: cards })
  await screen.getByRole('button', { name: 'Edit card 1' }).click()
  await screen.getByLabelText('Title', { exact: true }).fill('Winter')
  expect(theme().hero_cards).toEqual([{ ...cards[0], title: 'Winter' }, cards[1]])
})
