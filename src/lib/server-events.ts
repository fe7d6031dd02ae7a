import { textOf } from './body-text'

/** The JSON in the "data:" lines of one event; undefined when there is none that can be read. */
function readEvent(block: string): unknown {
  const lines = block.split('\n').filter((line) => line.startsWith('data:'))
  try {
    return JSON.parse(lines.map((line) => line.slice('data:'.length).trim()).join(''))
  } catch {
    return undefined
  }
}

/**
 * The events of a stream in their order. One that no blank line has closed was cut off, and is left out. `heard` is
 * called with every sign of life.
 */
export async function* readServerEvents<Event extends object>(response: Response, heard?: () => void) {
  let rest = ''
  for await (const text of textOf(response, heard)) {
    const blocks = (rest + text).split('\n\n')
    rest = blocks.pop() ?? ''
    for (const block of blocks) {
      const event = readEvent(block)
      if (event && typeof event === 'object') yield event as Event
    }
  }
}
