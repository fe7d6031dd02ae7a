import { Check, LoaderCircle, X } from 'lucide-react'
import type { AssistantToolCall } from '@/data/assistant/assistant'
import { cn } from '@/ui/cn'
import { each } from '@/ui/each'

/** "update_stock" reads "Update stock". */
export const humanizeToolName = (name: string) =>
  name.replaceAll('_', ' ').replace(/^./, (first) => first.toUpperCase())

interface ToolRuns extends AssistantToolCall {
  count: number
}

/** Finished work: the same tool with the same outcome is one entry, where it first occurred. */
export function toolGroups(calls: AssistantToolCall[]) {
  const groups = new Map<string, ToolRuns>()
  for (const call of calls) {
    const key = `${call.tool} ${call.ok}`
    groups.set(key, { ...call, count: (groups.get(key)?.count ?? 0) + 1 })
  }
  return [...groups.values()]
}

/** Work under way: only neighbours are one entry, with the outcome of the latest. */
export function toolRuns(calls: AssistantToolCall[]) {
  const runs: ToolRuns[] = []
  for (const call of calls) {
    const last = runs.at(-1)
    if (last?.tool === call.tool) runs[runs.length - 1] = { ...call, count: last.count + 1 }
    else runs.push({ ...call, count: 1 })
  }
  return runs
}

const OUTCOMES = [
  { icon: Check, label: 'done', look: 'bg-muted text-muted-text [&>svg]:text-success' },
  { icon: X, label: 'failed', look: 'bg-destructive-soft text-destructive-strong' },
  { icon: LoaderCircle, label: 'running', look: 'bg-muted text-muted-text [&>svg]:animate-spin' },
]

const outcomeOf = (ok: boolean | null) => OUTCOMES[ok === null ? 2 : ok ? 0 : 1]

export const AssistantToolChips = ({ runs }: { runs: ToolRuns[] }) =>
  each(runs, ({ tool, ok, count }) => {
    const { icon: Icon, label, look } = outcomeOf(ok)
    return (
      <span className={cn('inline-flex h-5 items-center gap-1 rounded-full px-1.5 text-small whitespace-nowrap', look)}>
        <Icon aria-label={label} className="size-3" />
        {humanizeToolName(tool)}
        {count > 1 && ` ×${count}`}
      </span>
    )
  })
