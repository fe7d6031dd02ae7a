import { expect, test } from 'vitest'
import { render } from 'vitest-browser-react'
import { HelpVideo } from './help-video'

test.each(['https://www.youtube.com/watch?list=x&v=aB3_-678901', 'https://youtu.be/aB3_-678901?t=4', 'aB3_-678901'])(
  'plays the video named as %s',
  async (video) => {
    const screen = await render(<HelpVideo video={video} />)
    await screen.getByRole('button', { name: 'Play video' }).click()
    await expect
      .element(screen.getByTitle('Help video'))
      .toHaveAttribute('src', 'https://www.youtube.com/embed/aB3_-678901')
  },
)

test('shows nothing for what names no video', async () => {
  const { container } = await render(<HelpVideo video="aB3_-67890" />)
  expect(container).toBeEmptyDOMElement()
})
