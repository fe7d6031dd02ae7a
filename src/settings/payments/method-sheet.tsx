/*
 * Edits a payment method's name, its active state and the places where it is offered, in a sheet
 * with one save button. The form starts from a copy of the editable fields, and a save sends only
 * those that the user changed and that still differ from `method`. The position in the list goes
 * another way: `PlaceRow` stores a move as soon as an arrow is pressed. Account details and
 * gateway credentials are edited elsewhere, and the sheet leads there.
 */
import { ArrowDown, ArrowUp, ArrowUpRight } from 'lucide-react'
import type { ReactNode } from 'react'
import { CONTEXTS_OF } from '@/data/payments/payment-contexts'
import { type PaymentMethod, useMovePaymentMethod, useUpdatePaymentMethod } from '@/data/payments/payment-methods'
import { Link } from '@/lib/navigation'
import { Button } from '@/ui/base/button'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { SwitchField } from '@/ui/base/switch-field'
import { useRecordForm } from '@/ui/form/record-form'
import { FormSheet } from '@/ui/overlay/form-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { placesAfterMove } from './method-order'
import { MethodPicture } from './method-picture'
import { CONTEXT_WORDS } from './payment-groups'
import { RemoveAccount } from './remove-account'
import { RuledRows } from './ruled-rows'

const BUILT_IN = 'Built in to every store — rename it and choose where it is offered.'

/**
 * Keyed by the type, so a new type of method does not compile until it has a text here.
 */
const ABOUT: Record<PaymentMethod['type'], string> = {
  cash: BUILT_IN,
  cod: BUILT_IN,
  manual: 'Where this account is offered. Account numbers are under Account details.',
  gateway: 'Where this gateway is offered. API credentials live on the Addons page.',
}

interface MethodSheetProps extends OverlayProps {
  /**
   * Read again on each render and compared with the draft, so a refreshed record changes what
   * counts as a change.
   */
  method: PaymentMethod
  /** All methods of its type in their order, the method itself among them. */
  siblings: PaymentMethod[]
  /** The list is as the server has it. */
  isFresh: boolean
  /**
   * Called by the Account details button, which appears for manual methods alone.
   */
  onAccount: () => void
}

/** What a method is called, where it is offered, and its place among its like. */
export function MethodSheet({ open, onOpenChange, method, siblings, isFresh, onAccount }: MethodSheetProps) {
  const { id, type } = method
  // The body holds a label only if the name was changed. Renaming Cash to Till reports "Till
  // updated"; flipping just a switch reports "Cash updated".
  const save = useUpdatePaymentMethod({
    done: (_, { body }) => `${body.label ?? method.label} updated`,
    failed: 'Failed to update payment method',
  })
  const form = useRecordForm({
    open,
    // Names the six editable fields one by one. Spreading `method` would bring its id, place and
    // config into the draft as well.
    start: () => {
      const { label, is_active, context_pos, context_online_order, context_payment_link, context_income } = method
      return { label, is_active, context_pos, context_online_order, context_payment_link, context_income }
    },
  })
  // Watches the whole form, because the title, the disabled switches and the save button follow
  // what is being typed.
  const draft = form.watch()
  // Tells what this user has altered since the start. Say the sheet opened with the method on, and
  // a colleague then turned it off: the draft still says on, but that field is not dirty, so
  // renaming sends the label alone. If the user turned it off as well, draft and `method` agree
  // and it is not sent either.
  const { dirtyFields } = form.formState
  // What a colleague has changed meanwhile stays as it is.
  const changes = Object.entries(draft).filter(
    ([key, value]) => dirtyFields[key as keyof typeof draft] && value !== method[key as keyof typeof draft],
  )
  // Two states of activity are in play. The "Offered in" switches follow the draft, so they are
  // disabled as soon as Active is turned off, and keep their values. The remove button follows the
  // stored `method.is_active`, so an unsaved switch does not affect it. While the name is empty,
  // the title falls back to the stored one.
  return (
    <FormSheet
      open={open}
      onOpenChange={onOpenChange}
      picture={<MethodPicture method={method} />}
      title={draft.label || method.label}
      description={ABOUT[type]}
      form={form}
      asks={false}
      onSubmit={() => save.mutateAsync({ id, body: Object.fromEntries(changes) })}
      saveLabel={form.isSending ? 'Saving…' : 'Save changes'}
      saveDisabled={changes.length === 0}
    >
      <Field
        label="Display name"
        hint="What customers and staff see when choosing how to pay."
        {...form.error('label')}
      >
        <Input {...form.text('label')} />
      </Field>
      <RuledRows>
        {type === 'gateway' ? (
          <Row title="Installed" hint="Uninstall this gateway from Addons.">
            <Button asChild variant="outline" size="sm">
              <Link href="/dashboard/addons">Manage</Link>
            </Button>
          </Row>
        ) : (
          <SwitchField label="Active" hint="Off hides it everywhere at once." {...form.value('is_active')} />
        )}
      </RuledRows>
      <RuledRows title="Offered in">
        {CONTEXTS_OF[type].map((flag) => (
          <SwitchField
            key={flag}
            label={CONTEXT_WORDS[flag].name}
            hint={CONTEXT_WORDS[flag].hint}
            disabled={!draft.is_active}
            {...form.value(flag)}
          />
        ))}
      </RuledRows>
      {siblings.length > 1 && <PlaceRow method={method} siblings={siblings} isFresh={isFresh} />}
      {type === 'manual' && (
        <div className="flex items-center justify-between gap-2">
          <Button variant="outline" size="sm" onClick={onAccount}>
            Account details
          </Button>
          {method.is_active && <RemoveAccount method={method} onRemoved={() => onOpenChange(false)} />}
        </div>
      )}
      {type === 'gateway' && (
        <Button asChild variant="outline" size="sm" className="justify-self-start">
          <Link href="/dashboard/addons">
            Credentials & sandbox
            <ArrowUpRight aria-hidden />
          </Link>
        </Button>
      )}
    </FormSheet>
  )
}

interface RowProps {
  title: string
  hint: string
  children: ReactNode
}

/**
 * Text on the left, controls on the right, for rows that are not a switch. `min-w-0` lets long
 * text wrap instead of pushing the buttons out.
 */
const Row = ({ title, hint, children }: RowProps) => (
  <div className="flex items-center justify-between gap-4">
    <div className="min-w-0">
      <p className="text-table font-medium text-heading">{title}</p>
      <p className="text-small text-muted-text">{hint}</p>
    </div>
    <div className="flex gap-2">{children}</div>
  </div>
)

/** Moves the method at once, apart from what is being typed. */
function PlaceRow({ method, siblings, isFresh }: Pick<MethodSheetProps, 'method' | 'siblings' | 'isFresh'>) {
  // Separate from the form's save, so a move neither sends nor waits for the draft.
  const move = useMovePaymentMethod()
  // Counts from 0 and is found by id, so `method` need not be the same object as its entry in the
  // list. Index 2 of 5 is shown as "Position 3 of 5".
  const place = siblings.findIndex(({ id }) => id === method.id)
  // New places are worked out from the list at hand. A second press before the first move has come
  // back would start from the old order, so both arrows rest until then.
  const rests = !isFresh || move.isPending
  // `next` must be the neighbouring index, as the two arrows pass it. With a, b, c stored at 0, 1,
  // 2, moving b down gives b place 2, then c place 1, and leaves a out.
  const moveTo = (direction: 'up' | 'down', next: number) =>
    move.mutate({ method, direction, places: placesAfterMove(siblings, place, next) })
  // The ends of the list disable their arrow, which keeps `next` within `siblings`: the first
  // cannot go up, the last cannot go down.
  return (
    <Row title="Order at checkout" hint={`Position ${place + 1} of ${siblings.length} in this group`}>
      <Button
        variant="outline"
        size="icon"
        aria-label="Move up"
        disabled={rests || place <= 0}
        onClick={() => moveTo('up', place - 1)}
      >
        <ArrowUp aria-hidden />
      </Button>
      <Button
        variant="outline"
        size="icon"
        aria-label="Move down"
        disabled={rests || place >= siblings.length - 1}
        onClick={() => moveTo('down', place + 1)}
      >
        <ArrowDown aria-hidden />
      </Button>
    </Row>
  )
}
