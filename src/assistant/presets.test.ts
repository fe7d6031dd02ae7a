import { expect, test, vi } from 'vitest'
import { clampPanelWidth, DESTRUCTIVE_TOOL_PATTERN, formatAiCost, formatTokenCount, humanizeToolName } from './presets'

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
