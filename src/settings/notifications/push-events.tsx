/*
 * Lists the events that can send a push, in groups, with a switch for each. The preferences hold
 * the events on offer and a list of muted ones, and a switch is on when its event is not in that
 * list. Each press is saved at once, with no save button.
 */
import { type PushPreferences, usePushPreferences, useSwitchEvent } from '@/data/settings/push-preferences'
import { LoadFailed } from '@/ui/base/load-failed'
import { Skeleton } from '@/ui/base/skeleton'
import { SwitchField } from '@/ui/base/switch-field'
import { Section, SettingsPanel } from '@/ui/settings/settings-card'

/** Which events may alert this user. */
export function PushEvents() {
  const preferences = usePushPreferences()
  // Data is tested first, so switches that have loaded stay up even if a later read fails. The
  // placeholders stand for a read still under way, and what remains is a failure, which gets the
  // notice.
  return (
    <SettingsPanel
      title="What you get notified about"
      description="Everything is on by default, and anything added later arrives switched on. Muting an event here only stops the push — it still appears in your notification bell, and the customer's email or SMS is unaffected."
    >
      {preferences.data ? (
        <EventSwitches {...preferences.data} />
      ) : preferences.isPending ? (
        <div className="grid gap-3 p-4">
          <Skeleton className="h-10" />
          <Skeleton className="h-10" />
          <Skeleton className="h-10" />
        </div>
      ) : (
        <div className="p-4">
          <LoadFailed form="notice" what="Your preferences" read={preferences} />
        </div>
      )}
    </SettingsPanel>
  )
}

/**
 * Because only the muted events are stored, an event that was never touched counts as on. With
 * muted as ["order.placed"], that one switch is off and the others are on.
 */
function EventSwitches({ muted, events }: PushPreferences) {
  const save = useSwitchEvent()
  const all = Object.entries(events)
  // A Set keeps the order of first appearance, so events grouped A, B, A give the sections A and
  // B, with both events of A in the first.
  const groups = [...new Set(all.map(([, { group }]) => group))]
  // All switches share one save, so they are disabled together while it is resting.
  return groups.map((group) => (
    <section key={group} className="divide-y">
      <Section title={group} />
      {all
        .filter(([, event]) => event.group === group)
        .map(([action, { label, description }]) => (
          <SwitchField
            key={action}
            label={label}
            hint={description}
            className="px-4 py-3"
            value={!muted.includes(action)}
            disabled={save.isResting}
            onChange={(on) => save.mutate({ event: action, on })}
          />
        ))}
    </section>
  ))
}
