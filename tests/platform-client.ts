import { createPlatform } from 'platform/platform'

/** A freshly seeded platform and a way to call it as a signed-in user, for tests of its answers. */
export function platformClient({ as = 'owner@demo.test', store = 1 } = {}) {
  const platform = createPlatform()
  const { world } = platform
  const user = world.users.first((one) => one.email === as)
  if (!user) throw new Error(`Nobody here is called ${as}`)
  const headers = {
    Authorization: `Bearer ${world.signIn(user)}`,
    'X-Store-Id': String(world.shopsOf(user)[store - 1].id),
    'Content-Type': 'application/json',
  }

  /** Answers the parsed body of `send('POST /v1/customers', { name })`, with the status beside it. */
  async function send(line: string, body?: unknown) {
    const [method, path] = line.split(' ')
    const request = new Request(`http://platform.test/api${path}`, { method, headers, body: JSON.stringify(body) })
    const response = await platform.fetch(request)
    // biome-ignore lint/suspicious/noExplicitAny: each test knows what it asked for
    const answer: any = response.status === 204 ? null : await response.json()
    return { status: response.status, ...answer }
  }
  return { platform, world, shop: world.shopsOf(user)[store - 1], send }
}
