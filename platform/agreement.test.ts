import { disagreements } from 'tests/figures'
import { platformClient } from 'tests/platform-client'
import { randomTrade } from 'tests/random-trade'
import { expect, test } from 'vitest'

/** By hand, many long series: VITE_SERIES=30 npm run test:one -- platform/agreement.test.ts */
const { VITE_SERIES } = import.meta.env
const CHANGES = VITE_SERIES ? 600 : 200

test.for(Array.from({ length: Number(VITE_SERIES ?? 1) }, (_, index) => index + 1))(
  `after ${CHANGES} changes at random every figure is the same wherever it is shown (series %i)`,
  { timeout: 600_000 },
  async (start) => {
    const client = platformClient()
    // Only the trade itself moves the time on, so that every run is the same.
    client.world.clock.freeze(new Date('2026-03-11T15:30:00+06:00'))
    const change = randomTrade(client, start)
    const since: string[] = []
    for (let count = 0; count <= CHANGES; count += 1) {
      if (count % 50 === 0) {
        const found = await disagreements(client)
        expect(found, `after ${count} changes, the last of them:\n${since.join('\n')}`).toEqual({})
        since.length = 0
      }
      since.push(await change())
    }
  },
)
