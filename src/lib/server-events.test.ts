import { expect, test } from 'vitest'
import { readServerEvents } from './server-events'

async function read(text: string, size: number) {
  const bytes = new TextEncoder().encode(text)
  const body = new ReadableStream({
    start(pipe) {
      for (let at = 0; at < bytes.length; at += size) pipe.enqueue(bytes.slice(at, at + size))
      pipe.close()
    },
  })
  const events: object[] = []
  for await (const event of readServerEvents(new Response(body))) events.push(event)
  return events
}

test.each([1, 2, 5, 1000])('events arrive whole, though the stream is cut after every %i bytes', async (size) => {
  const text = [
    ': hello\nevent: delta\ndata: {"text":"শাড়ি আছে ৯টি"}\r\n\n',
    'data: {"a":\ndata:1}\n\n',
    'data: {broken\n\n',
    'id: 7\n\n',
    'data: {"last":true}\n',
  ].join('')
  expect(await read(text, size)).toEqual([{ text: 'শাড়ি আছে ৯টি' }, { a: 1 }])
})
