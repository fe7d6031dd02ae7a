/*
 * Shows the picked label lines as a list in which counts can be changed and lines removed. It
 * keeps no state: each control builds a new array and hands it to onChange, and the caller must
 * pass that array back as lines before anything changes on screen. Counts go through limitLabels
 * on the way, so what is handed on stays between 1 and 999.
 */
import { Minus, Plus, X } from 'lucide-react'
import { Button } from '@/ui/base/button'
import { Card } from '@/ui/base/card'
import { formatExactCurrency } from '@/ui/format'
import { NumberInput } from '@/ui/input/number-input'
import { encodedValue, type LabelLine, limitLabels } from './label-lines'

interface LineListProps {
  lines: LabelLine[]
  /**
   * Gets the whole new list, not just the line that changed; untouched lines are the same objects
   * as before.
   */
  onChange: (lines: LabelLine[]) => void
  /** Why the label of a line can't be scanned. */
  problemOf: (line: LabelLine) => keyof typeof PROBLEMS | undefined
}

/**
 * These keys are also the reasons that problemOf may return, as its type is taken from them, so a
 * new reason needs its text here first.
 */
const PROBLEMS = {
  code: "It has no barcode or SKU yet, so scanning this label won't find it. Give it one first.",
  length: 'Too long for bars on this label. Print it as a QR code.',
  letters: "Bars can't hold these letters. Print it as a QR code.",
}

function Problem({ of }: { of: ReturnType<LineListProps['problemOf']> }) {
  // With no problem the undefined itself is returned, and React draws nothing for it.
  return of && <p className="text-small text-warning">{PROBLEMS[of]}</p>
}

/** What was picked, and how many labels of each. */
export function LineList({ lines, onChange, problemOf }: LineListProps) {
  // Both count buttons and the number field end here. An empty text would be Number('') = 0 and
  // becomes 1, and a step up from 999 gives 1000, which falls back to 999.
  const setCount = (key: string, count: number) =>
    onChange(lines.map((line) => (line.key === key ? { ...line, qty: limitLabels(count) } : line)))
  // "Fewer labels" is disabled at 1, so a line leaves the list only through "Remove", which
  // compares the line objects themselves.
  return (
    <Card>
      <ul className="divide-y">
        {lines.map((line) => (
          <li key={line.key} className="flex items-center gap-3 px-4 py-2.5 max-sm:flex-wrap">
            <div className="min-w-0 flex-1 max-sm:basis-full">
              <p className="truncate font-medium text-heading">{line.name}</p>
              <p className="truncate text-table text-muted-text tabular-nums">
                {encodedValue(line)} · {formatExactCurrency(line.price)}
              </p>
              <Problem of={problemOf(line)} />
            </div>
            <div className="flex items-center gap-1">
              <Button
                variant="outline"
                size="icon-sm"
                aria-label="Fewer labels"
                disabled={line.qty === 1}
                onClick={() => setCount(line.key, line.qty - 1)}
              >
                <Minus aria-hidden />
              </Button>
              <NumberInput
                min={1}
                aria-label="Label count"
                value={line.qty}
                onChange={(text) => setCount(line.key, Number(text))}
                className="h-control-small w-16 text-center tabular-nums"
              />
              <Button
                variant="outline"
                size="icon-sm"
                aria-label="More labels"
                onClick={() => setCount(line.key, line.qty + 1)}
              >
                <Plus aria-hidden />
              </Button>
            </div>
            <Button
              variant="ghost"
              size="icon-sm"
              aria-label="Remove"
              className="max-sm:ml-auto"
              onClick={() => onChange(lines.filter((other) => other !== line))}
            >
              <X aria-hidden />
            </Button>
          </li>
        ))}
      </ul>
    </Card>
  )
}
