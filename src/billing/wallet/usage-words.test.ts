/*
 * Pins down the wording of wallet debits with tables of input and expected text, the first for the
 * source a debit is filed under, the second for its details.
 */
import { expect, test } from 'vitest'
import type { WalletUsageEntry } from '@/data/billing/billing'
import { spendSourceLabel, usageDetailText } from './usage-words'

/**
 * Lists fraud_protection but not ga4, so the cases cover both a label that is found and the
 * fallback to the bare code.
 */
const SUMMARY = [
  { source: 'sms', label: 'SMS' },
  { source: 'fraud_protection', label: 'Fraud protection' },
]

test.each([
  ['sms', null, 'SMS'],
  ['addon', 'addon:fraud_protection', 'Fraud protection'],
  ['addon', 'addon:ga4', 'ga4'],
  ['addon', null, 'addon'],
  [null, null, 'other'],
])('a debit by %s for %s was spent on %s', (channel, reference, label) => {
  expect(spendSourceLabel({ channel, reference }, SUMMARY)).toBe(label)
})

// Rows with two candidates fix the precedence: address beats prompt, and prompt beats entity. Zero
// rows drops the count.
test.each<[WalletUsageEntry['meta'], string | undefined]>([
  [{ address: '01712', prompt: 'Sales?' }, '“01712”'],
  [{ prompt: 'Sales?', entity: 'orders' }, '“Sales?”'],
  [{ entity: 'orders', rows: 12 }, 'Orders · 12 rows'],
  [{ entity: 'orders', rows: 0 }, 'Orders'],
  [{ addon: 'Fraud protection' }, 'Fraud protection'],
  [{ by: 'Mitu' }, undefined],
  [undefined, undefined],
])('the details of %j read %s', (meta, text) => {
  expect(usageDetailText({ meta })).toBe(text)
})
