import { memo, useEffect, useRef, useState } from 'react'
import { type ProductAttribute, useAddAttributeValue, useAttributes } from '@/data/catalogue/attributes'
import { Field } from '@/ui/base/field'
import { LoadFailed } from '@/ui/base/load-failed'
import { OnDemand } from '@/ui/overlay/on-demand'
import {
  type AttributeChoice,
  addLocalValue,
  axesOf,
  choiceFrom,
  chooseNew,
  chooseValue,
  NO_CHOICE,
  toggleAttribute,
  toggleValue,
} from './attribute-choice'
import { rowsFor } from './combinations'
import { TagPicker } from './tag-picker'
import type { ChangeRows, VariationRow } from './variation-row'

const loadAttributeForm = () => import('@/catalogue/attributes/attribute-form')

interface AttributeFieldsProps {
  /** They may lag behind what is being typed. */
  rows: VariationRow[]
  /** Makes the rows of a changed choice. */
  onChange: (next: ChangeRows) => void
  onSelect: (selected: number[]) => void
}

/** By which attributes a product varies. Every change of the choice makes the rows anew, and keeps those it can. */
export const AttributeFields = memo(({ rows, onChange, onSelect }: AttributeFieldsProps) => {
  const read = useAttributes()
  const attributes = read.data?.data ?? []
  const [made, setChoice] = useState<AttributeChoice>()
  /** Stored variants that left with a choice, and come back with it. */
  const [replaced, setReplaced] = useState<VariationRow[]>([])
  const [isCreating, setCreating] = useState(false)
  const [newName, setNewName] = useState('')
  const choice = made ?? NO_CHOICE
  // Read once from the rows: what happens to them later doesn't change the choice.
  if (!made && rows.length > 0 && read.data) setChoice(choiceFrom(rows, attributes))

  const choose = (next: AttributeChoice) => {
    setChoice(next)
    onChange((current) => {
      const known = [...current, ...replaced]
      const nextRows = rowsFor(axesOf(next, attributes, known), current, replaced)
      if (nextRows.length === current.length && nextRows.every((row, place) => row === current[place])) return current
      setReplaced(known.filter((row) => row.id !== undefined && !nextRows.includes(row)))
      onSelect([])
      return nextRows
    })
  }
  const addValue = useAddValue((id, value) => choose(chooseValue(choice, id, value)))

  if (read.isLoadingError) return <LoadFailed what="Attributes" form="notice" read={read} />
  const listed = [...attributes, ...choice.local]
  return (
    <div className="grid gap-4 @xl:grid-cols-2">
      <Field label="Choose Attribute" className="@xl:col-span-2">
        <TagPicker
          placeholder="Type attribute name…"
          closesOnPick
          options={listed
            .map(({ id, name, is_active }) => ({
              key: id,
              label: id < 0 ? `${name} (local)` : name,
              selected: choice.attributes.includes(id),
              is_active,
            }))
            .filter(({ selected, is_active }) => selected || is_active)}
          onToggle={(id) => choose(toggleAttribute(choice, id))}
          onCreate={(name) => {
            setNewName(name)
            setCreating(true)
          }}
        />
      </Field>
      {listed
        .filter((attribute) => choice.attributes.includes(attribute.id))
        .map((attribute) => (
          <ValueField
            key={attribute.id}
            attribute={attribute}
            chosen={choice.values[attribute.id] ?? []}
            onToggle={(value) => choose(toggleValue(choice, attribute.id, value))}
            onCreate={(value) =>
              attribute.id < 0 ? choose(addLocalValue(choice, attribute.id, value)) : addValue(attribute, value)
            }
          />
        ))}
      <OnDemand
        load={loadAttributeForm}
        open={isCreating}
        onOpenChange={setCreating}
        initialName={newName}
        onSaved={(attribute) => setChoice(chooseNew(choice, attribute))}
      />
    </div>
  )
})

interface ValueFieldProps {
  attribute: ProductAttribute
  chosen: string[]
  onToggle: (value: string) => void
  onCreate: (value: string) => void
}

function ValueField({ attribute, chosen, onToggle, onCreate }: ValueFieldProps) {
  const values = [...new Set([...attribute.values, ...chosen])]
  return (
    <Field label={attribute.name}>
      <TagPicker
        placeholder="Type value…"
        options={values.map((value) => ({ key: value, label: value, selected: chosen.includes(value) }))}
        onToggle={onToggle}
        onCreate={onCreate}
      />
    </Field>
  )
}

/** Gives an attribute of the shop another value. They are added one after the other, since each takes all along. */
function useAddValue(onAdded: (id: number, value: string) => void) {
  const change = useAddAttributeValue()
  const queue = useRef(Promise.resolve())
  const whenAdded = useRef(onAdded)
  useEffect(() => {
    whenAdded.current = onAdded
  })
  const add = async (attribute: ProductAttribute, value: string) => {
    try {
      await change.mutateAsync({ attribute, value })
      whenAdded.current(attribute.id, value)
    } catch {
      // The change has told why; nothing is chosen.
    }
  }
  return (attribute: ProductAttribute, value: string) => {
    queue.current = queue.current.then(() => add(attribute, value))
  }
}
