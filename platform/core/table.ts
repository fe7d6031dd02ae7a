import { notFound } from './refusal'

export interface Stored {
  id: number
}

/** The records of one kind in one shop, in the order of their making. */
export class Table<T extends Stored> {
  private rows = new Map<number, T>()

  constructor(
    private readonly nextId: () => number,
    private readonly label: string,
  ) {}

  all = () => [...this.rows.values()]
  newest = () => this.all().reverse()
  where = (test: (row: T) => boolean) => this.all().filter(test)

  first(test: (row: T) => boolean) {
    for (const row of this.rows.values()) if (test(row)) return row
  }

  get = (id: number | string | null | undefined) => (id ? this.rows.get(Number(id)) : undefined)

  /** The record, or the answer 404. */
  find(id: number | string | null | undefined) {
    const row = this.get(id)
    if (!row) throw notFound(this.label)
    return row
  }

  add(record: Omit<T, 'id'> & Partial<Stored>) {
    const row = { ...record, id: record.id ?? this.nextId() } as T
    this.rows.set(row.id, row)
    return row
  }

  /** Absent members keep their value; null clears them. */
  change(id: number, values: Partial<T>) {
    const row = this.find(id)
    for (const [name, value] of Object.entries(values)) {
      if (value !== undefined) (row as Record<string, unknown>)[name] = value
    }
    return row
  }

  remove = (id: number) => this.rows.delete(this.find(id).id)
}
