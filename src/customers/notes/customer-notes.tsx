import { Pencil, Plus, StickyNote, Trash2 } from 'lucide-react'
import { useEffect, useState } from 'react'
import {
  type CustomerNote,
  useAddNote,
  useCustomerNotes,
  useDeleteNote,
  useUpdateNote,
} from '@/data/customers/customer-notes'
import { Button } from '@/ui/base/button'
import { Can } from '@/ui/base/can'
import { Card, CardContent, CardHeader, CardTitle } from '@/ui/base/card'
import { LoadFailed } from '@/ui/base/load-failed'
import { Skeleton } from '@/ui/base/skeleton'
import { Textarea } from '@/ui/base/textarea'
import { useOutlastSession } from '@/ui/form/outlast-session'
import { formatDateTime } from '@/ui/format'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { useOpenRecord } from '@/ui/overlay/open-record'

const LONGEST = 2000

interface CustomerNotesProps {
  customerId: number
  /** Tells whether a new note is being written that isn't added yet. */
  onWriting?: (isWriting: boolean) => void
}

export function CustomerNotesCard({ customerId }: CustomerNotesProps) {
  const count = useCustomerNotes(customerId).data?.data.length ?? 0
  return (
    <Card>
      <CardHeader className="justify-start gap-2">
        <StickyNote aria-hidden className="size-4 text-muted-text" />
        <CardTitle>
          Notes {count > 0 && <span className="font-normal text-muted-text tabular-nums">({count})</span>}
        </CardTitle>
      </CardHeader>
      <CardContent>
        <CustomerNotesList customerId={customerId} />
      </CardContent>
    </Card>
  )
}

/** What the staff wrote about a customer. It also stands inside the customer's form, which it never submits. */
export function CustomerNotesList({ customerId, onWriting }: CustomerNotesProps) {
  const notes = useCustomerNotes(customerId)
  /** One at a time. */
  const [editing, setEditing] = useState<number>()
  const { row: note, show, close, panel } = useOpenRecord<CustomerNote, 'delete'>()
  const remove = useDeleteNote(customerId)
  return (
    <div className="grid gap-3">
      <Can ability="customers.update">
        <Composer customerId={customerId} onWriting={onWriting} />
      </Can>
      {notes.isPending && (
        <>
          <Skeleton className="h-10" />
          <Skeleton className="h-10" />
        </>
      )}
      {notes.isLoadingError && <LoadFailed form="notice" what="The notes" read={notes} />}
      {notes.data?.data.length === 0 && <p className="text-muted-text">No notes yet.</p>}
      <ul className="divide-y">
        {notes.data?.data.map((one) => (
          <li key={one.id} className="py-2.5 last:pb-0">
            {editing === one.id ? (
              <CustomerNoteEditor customerId={customerId} note={one} onClose={() => setEditing(undefined)} />
            ) : (
              <div className="flex items-start gap-2">
                <div className="min-w-0 flex-1">
                  <p className="whitespace-pre-line wrap-anywhere text-heading">{one.body}</p>
                  <p className="text-small text-muted-text">
                    {one.author_name ?? 'Unknown'} · {formatDateTime(one.created_at)}
                  </p>
                </div>
                <Can ability="customers.update">
                  <Button variant="ghost" size="icon-sm" aria-label="Edit note" onClick={() => setEditing(one.id)}>
                    <Pencil aria-hidden />
                  </Button>
                  <Button
                    variant="ghost"
                    size="icon-sm"
                    className="text-destructive"
                    aria-label="Delete note"
                    onClick={() => show('delete', one)}
                  >
                    <Trash2 aria-hidden />
                  </Button>
                </Can>
              </div>
            )}
          </li>
        ))}
      </ul>
      <ConfirmDialog
        {...panel('delete')}
        title="Delete note?"
        description="This note will be permanently removed."
        confirmLabel="Delete"
        loading={remove.isPending}
        onConfirm={() => note && remove.mutate(note.id, { onSuccess: close })}
      />
    </div>
  )
}

function Composer({ customerId, onWriting }: CustomerNotesProps) {
  const [text, setText] = useState('')
  useOutlastSession(text !== '')
  const isWriting = text.trim() !== ''
  useEffect(() => {
    onWriting?.(isWriting)
    return () => onWriting?.(false)
  }, [isWriting, onWriting])
  const add = useAddNote(customerId)
  return (
    <div className="grid justify-items-end gap-2">
      <Textarea
        rows={2}
        aria-label="New note"
        placeholder="Add a note about this customer…"
        maxLength={LONGEST}
        disabled={add.isPending}
        value={text}
        onChange={(event) => setText(event.target.value)}
      />
      <Button
        variant="outline"
        size="sm"
        loading={add.isPending}
        disabled={!text.trim()}
        onClick={() => add.mutate(text.trim(), { onSuccess: () => setText('') })}
      >
        {!add.isPending && <Plus aria-hidden />}
        Add note
      </Button>
    </div>
  )
}

interface CustomerNoteEditorProps extends CustomerNotesProps {
  note: CustomerNote
  onClose: () => void
}

function CustomerNoteEditor({ customerId, note, onClose }: CustomerNoteEditorProps) {
  const [text, setText] = useState(note.body)
  useOutlastSession(text !== note.body)
  const update = useUpdateNote(customerId)
  return (
    <div className="grid gap-2">
      <Textarea
        rows={3}
        autoFocus
        aria-label="Note"
        maxLength={LONGEST}
        disabled={update.isPending}
        value={text}
        onChange={(event) => setText(event.target.value)}
      />
      <div className="flex justify-end gap-2">
        <Button variant="outline" size="sm" disabled={update.isPending} onClick={onClose}>
          Cancel
        </Button>
        <Button
          size="sm"
          loading={update.isPending}
          disabled={!text.trim()}
          onClick={() => update.mutate({ id: note.id, body: text.trim() }, { onSuccess: onClose })}
        >
          Save
        </Button>
      </div>
    </div>
  )
}
