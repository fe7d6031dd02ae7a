export interface ActivityEntry {
  id: number
  created_at: string
  /** Null for what the system did by itself. */
  user_name: string | null
  event: 'created' | 'updated' | 'deleted' | 'restored'
  subject_type: string
  subject_type_label: string
  subject_id: number
  subject_label: string | null
  changed_fields: Record<string, { old: unknown; new: unknown }>
  ip: string | null
}
