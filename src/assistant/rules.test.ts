import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { confirmedRows } from './action-choice'
import { DESTRUCTIVE_TOOL_PATTERN } from './action-dialog'
import { clampPlace, snapPlace } from './launcher-place'
import { clampPanelWidth } from './panel-width'
import { humanizeToolName, toolGroups, toolRuns } from './tool-chips'
import { formatAiCost, formatElapsed, formatTokenCount } from './usage-chips'

test.each([
  [850, '850ms'],
  [12_340, '12.3s'],
  [65_000, '1m 05s'],
  [119_600, '2m 00s'],
])('%i milliseconds read %s', (milliseconds, text) => {
  expect(formatElapsed(milliseconds)).toBe(text)
})

test('finished tools are counted by outcome, running ones with their neighbours', () => {
  const calls = [
    { tool: 'a', ok: true },
    { tool: 'b', ok: true },
    { tool: 'a', ok: true },
    { tool: 'a', ok: false },
  ]
  expect(toolGroups(calls).map(({ tool, ok, count }) => [tool, ok, count])).toEqual([
    ['a', true, 2],
    ['b', true, 1],
    ['a', false, 1],
  ])
  expect(toolRuns(calls).map(({ tool, ok, count }) => [tool, ok, count])).toEqual([
    ['a', true, 1],
    ['b', true, 1],
    ['a', false, 2],
  ])
})

test('only wanted rows go back, with what was typed in them', () => {
  const row = { Name: 'Atta', Price: '60' }
  const editable = { Name: 'name', Price: 'price' }
  const table = { columns: ['Name', 'Price'], rows: [row, row, row], indexes: [4, 7, 9], editable }
  const typed = { 0: { Name: 'left out' }, 2: { Name: 'চাল ৫', Price: '৫৫০।৫০' } }
  expect(confirmedRows(table, (position) => position > 0, typed)).toEqual([
    { index: 7, cells: {} },
    { index: 9, cells: { name: 'চাল ৫', price: '550.50' } },
  ])
})

test('the launcher rests at the nearer side, inside the window', async () => {
  await page.viewport(1280, 800)
  expect(snapPlace({ x: 500, y: 300 })).toEqual({ x: 16, y: 300 })
  expect(snapPlace({ x: 700, y: 10 })).toEqual({ x: 1208, y: 72 })
  expect(clampPlace({ x: 5000, y: 5000 })).toEqual({ x: 1208, y: 728 })
  await page.viewport(390, 667)
  expect(clampPlace({ x: 5000, y: 5000 })).toEqual({ x: 318, y: 527 })
})

test('costs and tokens are written short', () => {
  expect([undefined, 0.25, '0.0042'].map(formatAiCost)).toEqual(['৳0', '৳0.25', '৳0.0042'])
  expect([999, 1500, 2_345_678].map(formatTokenCount)).toEqual(['999', '1.5K', '2.35M'])
})

test.each([
  [200, 1920, 360],
  [1500, 1920, 1100],
  [500, 400, 280],
])('a panel of %i px in a window of %i px is %i px wide', (width, window, clamped) => {
  vi.stubGlobal('innerWidth', window)
  expect(clampPanelWidth(width)).toBe(clamped)
  vi.unstubAllGlobals()
})

test('tools are named in words, and those that destroy are known by their first', () => {
  expect(humanizeToolName('update_stock')).toBe('Update stock')
  const destructive = ['delete_order', 'update_order', 'undo_delete_order'].filter((name) =>
    DESTRUCTIVE_TOOL_PATTERN.test(name),
  )
  expect(destructive).toEqual(['delete_order'])
})
