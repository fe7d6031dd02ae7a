export interface ProductLabel {
  id: number
  name: string
  /** Text colour, "#1f2937". */
  color: string
  bg_color: string | null
  is_active: boolean
  products_count: number
}
