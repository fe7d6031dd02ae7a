import { useState } from 'react'
import { Field } from '@/ui/base/field'
import { NumberInput } from '@/ui/input/number-input'

const [LEAST, MOST, USUAL] = [2, 15, 5]

interface SecondsPerSlideProps {
  milliseconds: number
  onChange: (milliseconds: number) => void
}

/** What is typed stands in the field until it is left, though it counts within its bounds at once. */
export function SecondsPerSlide({ milliseconds, onChange }: SecondsPerSlideProps) {
  const [typed, setTyped] = useState<string | null>(null)
  return (
    <Field label="Seconds per slide" hint={`From ${LEAST} to ${MOST}.`}>
      <NumberInput
        min={LEAST}
        max={MOST}
        value={typed ?? Math.round(milliseconds / 1000)}
        onChange={(text) => {
          setTyped(text)
          onChange(1000 * Math.min(MOST, Math.max(LEAST, Number(text) || USUAL)))
        }}
        onBlur={() => setTyped(null)}
      />
    </Field>
  )
}
