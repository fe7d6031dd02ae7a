import * as z from 'zod/mini'
import { invalid } from './refusal'

// What routes that move money or stock take, so that odd input is refused before it is stored. Callers may write numbers
// as text, and leave a field out, empty or null.

type Shape<Body> = { [Name in keyof Body]-?: z.ZodMiniType<Body[Name]> }

/** Every member of a body, each with its own shape: a new one of the dashboard's type is missed here by the types. */
export const body = <Body>(members: Shape<Body>) => z.object(members) as unknown as z.ZodMiniType<Body>

/** Reads a body, or refuses it with the words of the first wrong field. */
export function readBody<Body>(shape: z.ZodMiniType<Body>, sent: unknown) {
  const result = shape.safeParse(sent)
  if (result.success) return result.data
  const [{ path, message }] = result.error.issues
  throw invalid(message, { [path[0]?.toString() ?? 'body']: message })
}

const isNumber = (value: unknown) =>
  (typeof value === 'number' || (typeof value === 'string' && value.trim() !== '')) && Number.isFinite(Number(value))

/** With words of its own for a missing one. */
export const number = (message: string) => z.pipe(z.custom<number | string>(isNumber, message), z.transform(Number))

export const amount = number('Enter an amount.')
/** The same, handed on as text. */
export const amountText = z.pipe(amount, z.transform(String))
export const quantity = number('Enter a quantity.')
export const id = number('Choose one from the list.')
export const text = z.string('Enter a text.')
export const flag = z.boolean('Say yes or no.')
export const day = z.string('Choose a day.').check(z.regex(/^\d{4}-\d{2}-\d{2}/, 'Choose a day.'))
export const oneOf = <const Word extends string>(words: readonly Word[]) => z.enum(words, 'Choose one from the list.')
export const list = <Item>(item: z.ZodMiniType<Item>) => z.array(item, 'Send a list.')

/** Stands in for what is left out. */
export const or = <Value, Otherwise>(value: z.ZodMiniType<Value>, otherwise: Otherwise) =>
  z.pipe(
    z.pipe(
      z.transform((given: unknown): unknown => (given === '' || given === null ? undefined : given)),
      z.optional(value),
    ),
    z.transform((given: Value | undefined) => given ?? otherwise),
  )

/** May be left out, which says nothing, or null, which takes away what was there. */
export const orNull = <Value>(value: z.ZodMiniType<Value>) => z.optional(z.nullable(value))

/** May be left out. */
export const maybe = <Value>(value: z.ZodMiniType<Value>) => or(value, undefined)
