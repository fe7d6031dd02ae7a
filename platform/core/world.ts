import type { Me } from '@/lib/me'
import { DAY } from '@/lib/time'
import { Clock, dayOf } from './clock'
import type { Switches } from './switches'
import { type Stored, Table } from './table'

type Person = Me['user']

/** What the dashboard sees of a user, and what only the platform knows. */
export interface User extends Person {
  /** An account made through an outside provider has none. */
  password: string | null
  totp_secret: string | null
  recovery_codes: string[]
}

/** Somebody's place in a shop. */
export interface Member {
  id: number
  user_id: number
  username: string | null
  role: string
  extra_roles: string[]
  /** Rights taken away from this member alone. */
  denied: string[]
  is_active: boolean
  joined_at: string
}

export interface Session {
  token: string
  user_id: number
}

export interface LiveEvent {
  shop_id: number
  name: 'notification.created' | 'permissions.updated'
  data: Record<string, unknown>
}

/** Keeps single values, each made at its first use. */
class Keeper {
  protected readonly values = new Map<string, unknown>()

  value<T extends object>(name: string, make: () => T) {
    if (!this.values.has(name)) this.values.set(name, make())
    return this.values.get(name) as T
  }
}

/** One store and everything that belongs to it. No record can be reached from another one. */
export class Shop extends Keeper {
  private tables = new Map<string, Table<Stored>>()

  constructor(
    readonly id: number,
    readonly world: World,
    public isDemo: boolean,
  ) {
    super()
  }

  /** The records of one kind. A module that others need names its table once: `export const orders = (shop: Shop) => …`. */
  table<T extends Stored>(name: string, label = 'This record') {
    const table = this.tables.get(name) ?? new Table<Stored>(() => this.world.nextId(name), label)
    this.tables.set(name, table)
    return table as unknown as Table<T>
  }

  get members() {
    return this.table<Member>('members', 'This member')
  }

  now = () => this.world.clock.now()
  /** The current moment as it is stored, or one some days later; below 0, earlier. */
  stamp = (days = 0) => new Date(this.now().getTime() + days * DAY).toISOString()
  /** The shop's calendar day. */
  today = () => this.dayOf(this.now())
  dayOf = (moment: Date | string) => dayOf(moment, this.timezone)
  timezone = 'Asia/Dhaka'
}

/** Everything that the platform knows: its clock, its users and their shops. */
export class World extends Keeper {
  constructor(
    readonly switches: Switches,
    /** Begins anew from the seed. */
    readonly restore: () => void,
  ) {
    super()
  }

  readonly clock = new Clock()
  /** Where it was last reached: messages that it sends by itself link to there. */
  site = 'https://marquelo.example'
  readonly users = new Table<User>(() => this.nextId('users'), 'This user')
  readonly shops = new Map<number, Shop>()
  readonly sessions = new Map<string, Session>()
  /** Makes a store with what every new one starts with. */
  openShop: () => Shop = () => {
    throw new Error('This world has no modules')
  }
  private readonly counters = new Map<string, number>()
  private readonly listeners = new Set<(event: LiveEvent) => void>()
  private readonly unsent: LiveEvent[] = []

  /** What a refused change leaves as it was. The time goes on meanwhile, and spent ids stay spent. */
  get records() {
    return [this.values, this.users, this.shops, this.sessions, this.unsent]
  }

  nextId(kind: string) {
    const id = (this.counters.get(kind) ?? 0) + 1
    this.counters.set(kind, id)
    return id
  }

  signIn(user: User) {
    const token = crypto.randomUUID()
    this.sessions.set(token, { token, user_id: user.id })
    return token
  }

  /** Ends every session of somebody, but for the one that asks for it. */
  signOut(userId: number, except?: string) {
    for (const { token, user_id } of this.sessions.values()) {
      if (user_id === userId && token !== except) this.sessions.delete(token)
    }
  }

  shopsOf = (user: User) =>
    [...this.shops.values()].filter((shop) => shop.members.first((one) => one.user_id === user.id && one.is_active))

  /** Sends something over the websocket, once the change that it tells of is made. */
  publish(event: LiveEvent) {
    this.unsent.push(event)
    queueMicrotask(() => {
      for (const due of this.unsent.splice(0)) for (const listener of this.listeners) listener(due)
    })
  }

  onEvent(listener: (event: LiveEvent) => void) {
    this.listeners.add(listener)
    return () => void this.listeners.delete(listener)
  }
}
