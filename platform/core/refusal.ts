/** An answer that is not a success. Its message is a whole sentence, since most screens show it as it is. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    message: string,
    readonly errors?: Record<string, string[]>,
    readonly code?: string,
  ) {
    super(message)
  }

  get body() {
    return { message: this.message, errors: this.errors, code: this.code }
  }
}

export const notFound = (what = 'This record') => new Refusal(404, `${what} was not found.`)
export const forbidden = (message: string) => new Refusal(403, message)
/** A rule forbids it, or a field is wrong: `errors` says which. */
export const invalid = (message: string, errors?: Record<string, string>) =>
  new Refusal(
    422,
    message,
    errors && Object.fromEntries(Object.entries(errors).map(([field, text]) => [field, [text]])),
  )
/** The same, where the message is about one field and stands there too. */
export const wrongField = (field: string, message: string) => invalid(message, { [field]: message })
export const conflict = (message: string) => new Refusal(409, message)
export const unpaid = (message = 'Your wallet balance is too low.') => new Refusal(402, message)
