import { type AnimationEvent, type ChangeEvent, type FormEvent, useRef, useState } from 'react'
import { plainDigits } from '@/lib/digits'
import './autofill.css'

type Values<Name extends string> = Record<Name, string>

/** What is wrong with a field, or nothing. Rules may look at the other fields. */
type Rules<Name extends string> = Record<Name, (text: string, all: Values<Name>) => string | false>

export const required = (message: string) => (text: string) => text === '' && message
export const atLeast = (length: number, message: string) => (text: string) => text.length < length && message

/** A form of text fields. The public pages load before anything else, so they bring no form library. */
export function useForm<Name extends string>(rules: Rules<Name>) {
  const names = Object.keys(rules) as Name[]
  const empty = Object.fromEntries(names.map((name) => [name, ''])) as Values<Name>
  const element = useRef<HTMLFormElement>(null)
  const [values, setValues] = useState(empty)
  const [errors, setErrors] = useState<Partial<Record<Name, string | false>>>({})

  const setError = (name: string, message: string) => setErrors((shown) => ({ ...shown, [name]: message }))

  const set = (name: Name, text: string) => {
    setValues((typed) => ({ ...typed, [name]: text }))
    if (errors[name]) setErrors((shown) => ({ ...shown, [name]: rules[name](text, { ...values, [name]: text }) }))
  }

  const reset = () => {
    setValues(empty)
    setErrors({})
  }

  /** Answers the texts when the fields named, or all of them, keep their rules; else shows what is wrong. */
  const check = (only = names) => {
    // Browsers fill in saved passwords without telling the page: what the fields show counts.
    const shown = element.current ? Object.fromEntries(new FormData(element.current)) : {}
    const typed: Values<Name> = { ...values, ...shown }
    // Enter comes before a composed figure is shown with the plain digits that are known here already.
    for (const name of names) if (plainDigits(typed[name]) === values[name]) typed[name] = values[name]
    setValues(typed)
    const wrong = only.filter((name) => rules[name](typed[name], typed))
    setErrors(Object.fromEntries(wrong.map((name) => [name, rules[name](typed[name], typed)])) as typeof errors)
    if (wrong.length === 0) return typed
    element.current?.querySelector<HTMLInputElement>(`[name="${wrong[0]}"]`)?.focus()
  }

  return {
    values,
    errors,
    set,
    setError,
    reset,
    check,
    /** What the form element takes: `send` is called with the texts once they are right. */
    whenRight: (send: (values: Values<Name>) => unknown) => ({
      ref: element,
      noValidate: true,
      onSubmit: (event: FormEvent) => {
        event.preventDefault()
        const typed = check()
        if (typed) send(typed)
      },
      onAnimationStart: ({ animationName, target }: AnimationEvent) => {
        if (animationName !== 'onautofill-start' || !(target instanceof HTMLInputElement)) return
        set(target.name as Name, target.value)
      },
    }),
    /** What the input of a field takes. */
    input: (name: Name) => ({
      name,
      value: values[name],
      onChange: (event: ChangeEvent<HTMLInputElement>) => set(name, event.target.value),
    }),
    /** The same for a control that answers its text. */
    control: (name: Name) => ({ name, value: values[name], onChange: (text: string) => set(name, text) }),
  }
}

export type Form<Name extends string> = ReturnType<typeof useForm<Name>>
