/** One of the keys by which a courier service or payment gateway knows the shop. */
export interface CredentialField {
  key: string
  label: string
  /** Typed in a masked field and shown again only on request. */
  secret: boolean
  optional?: boolean
}
