/** How forms and records hold an uploaded picture. */
export interface MediaRef {
  id: number
  url: string
}
