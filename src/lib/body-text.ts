/**
 * The body of an answer as text, piece by piece as it arrives, each of which is a sign of life. A letter that was cut
 * between two pieces comes out whole.
 */
export async function* textOf(response: Response, heard?: () => void): AsyncGenerator<string, void> {
  if (!response.body) return yield await response.text()
  const reader = response.body.getReader()
  const decoder = new TextDecoder()
  try {
    for (;;) {
      const { done, value } = await reader.read()
      if (done) return
      heard?.()
      yield decoder.decode(value, { stream: true })
    }
  } finally {
    // Whoever stops listening also stops the answer.
    reader.cancel().catch(() => {})
  }
}
