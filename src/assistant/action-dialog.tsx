import type { MouseEvent } from 'react'
import type { AssistantAction } from '@/data/assistant/assistant'
import { Alert } from '@/ui/base/alert'
import { Button } from '@/ui/base/button'
import { cn } from '@/ui/cn'
import { each } from '@/ui/each'
import { Dialog, DialogContent, DialogDescription, DialogTitle } from '@/ui/overlay/dialog'
import { useActionChoice } from './action-choice'
import { ActionRows } from './action-table'
import type { Assistant, Confirmation } from './use-assistant'

/** Tools whose work can't be taken back. */
export const DESTRUCTIVE_TOOL_PATTERN = /^(cancel|forget|delete)_/

/** Asks about the first action that waits. The next one takes its place, and the last gives the focus back. */
export const PendingActionDialog = ({ assistant }: { assistant: Assistant }) => {
  const { pending, isSettling, confirm, discard } = assistant
  if (!pending) return null
  return (
    <Dialog open busy={isSettling} onOpenChange={() => discard(pending.id)}>
      <DialogContent
        role="alertdialog"
        // It opens by itself, often while somebody types: on a button, the next space would decide.
        onOpenAutoFocus={(event) => {
          event.preventDefault()
          ;(event.currentTarget as HTMLElement | null)?.focus()
        }}
        className={cn('gap-0 overflow-hidden p-0', pending.preview.table && 'max-w-4xl')}
      >
        <ProposedAction
          key={pending.id}
          action={pending}
          busy={isSettling}
          onConfirm={confirm}
          onDiscard={() => discard(pending.id)}
        />
      </DialogContent>
    </Dialog>
  )
}

/** The second press of a double click would decide the next action, which has just come up under it. */
const firstPress = (act: () => void) => (event: MouseEvent) => {
  if (event.detail < 2) act()
}

interface ProposedActionProps {
  action: AssistantAction
  /** The decision is on its way. */
  busy: boolean
  onConfirm: (confirmation: Confirmation) => void
  onDiscard: () => void
}

function ProposedAction({ action, busy, onConfirm, onDiscard }: ProposedActionProps) {
  const { title, summary, warnings = [], fields = [], table } = action.preview
  const choice = useActionChoice(action)
  const isDestructive = DESTRUCTIVE_TOOL_PATTERN.test(action.tool)
  const label = isDestructive
    ? 'Yes, do it'
    : choice.canChoose
      ? `Create ${choice.count} of ${choice.total}`
      : 'Confirm'
  return (
    <>
      <header className="grid shrink-0 gap-1 pt-5 pr-16 pb-3.5 pl-5 max-md:pl-4">
        <DialogTitle>{title}</DialogTitle>
        <DialogDescription>{summary || 'Nothing has happened yet — check this, then confirm.'}</DialogDescription>
      </header>
      <div className="grid min-h-0 gap-4 overflow-y-auto overscroll-contain px-5 pb-5 max-md:px-4">
        {each(warnings, (warning) => (
          <Alert variant="destructive">{warning}</Alert>
        ))}
        {fields.length > 0 && (
          <dl className="border-t">
            {each(fields, (field) => (
              <div className="grid grid-cols-[8rem_minmax(0,1fr)] items-baseline gap-4 border-b py-2 max-md:grid-cols-[6rem_minmax(0,1fr)]">
                <dt className="text-small font-medium tracking-wide text-muted-text uppercase">{field.label}</dt>
                <dd className="whitespace-pre-wrap wrap-anywhere text-heading">{field.value}</dd>
              </div>
            ))}
          </dl>
        )}
        {table && <ActionRows table={table} choice={choice} busy={busy} />}
      </div>
      <footer className="flex shrink-0 justify-end gap-2 border-t px-5 py-3.5 max-md:px-4 max-md:*:flex-1">
        <Button variant="outline" disabled={busy} onClick={firstPress(onDiscard)}>
          Cancel
        </Button>
        <Button
          variant={isDestructive ? 'destructive' : 'default'}
          loading={busy}
          disabled={choice.canChoose && choice.count === 0}
          onClick={firstPress(() => onConfirm(choice.confirmation()))}
        >
          {label}
        </Button>
      </footer>
    </>
  )
}
