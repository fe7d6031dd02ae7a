/** What an account is named by: the tab that is chosen, and where its codes go. */
export type Channel = 'email' | 'phone'

function emailProblem(text: string) {
  if (text === '') return 'Email is required'
  if (/^\+?[\d\s-]{6,}$/.test(text)) return 'That looks like a phone number — switch to the Phone tab'
  return !/^\S+@\S+\.\S+$/.test(text) && 'Enter a valid email address'
}

function phoneProblem(text: string) {
  if (text === '') return 'Phone number is required'
  if (/[@a-z]/i.test(text)) return 'That looks like an email — switch to the Email tab'
  return !/^\d{6,15}$/.test(text) && 'Enter a valid phone number'
}

/** What is wrong with a typed identifier, or false. */
export const identifierProblem = { email: emailProblem, phone: phoneProblem }
