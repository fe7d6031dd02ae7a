import type { ZodMiniType } from 'zod/mini'
import { rightName } from './permissions'
import { Query } from './query'
import { forbidden, Refusal } from './refusal'
import { hasRight, permissionsOf } from './rights'
import { readBody } from './shape'
import type { Member, Shop, User, World } from './world'

/** A request without a session. */
export class PublicCall {
  readonly query: Query

  constructor(
    readonly world: World,
    readonly request: Request,
    readonly params: Record<string, string>,
    /** The JSON body, {} without one. Multipart bodies are read from `request`. */
    // biome-ignore lint/suspicious/noExplicitAny: only its route knows what a request holds
    readonly body: any,
  ) {
    this.query = new Query(new URL(request.url).searchParams)
  }

  /** The body as the route expects it. Odd input is refused under its field. */
  read = <Body>(shape: ZodMiniType<Body>) => readBody(shape, this.body)

  get id() {
    return Number(this.params.id)
  }

  get token() {
    return this.request.headers.get('Authorization')?.replace(/^Bearer /, '') ?? ''
  }

  /** Who is signed in, where an open address asks for it. */
  get session() {
    return this.world.sessions.get(this.token)
  }
}

/** A request of a signed-in user, in the one shop that it names. */
export class Call extends PublicCall {
  readonly user: User
  readonly shop: Shop
  readonly member: Member

  constructor(...request: ConstructorParameters<typeof PublicCall>) {
    super(...request)
    const { session } = this
    if (!session)
      throw new Refusal(401, 'Your session has expired. Please sign in again.', undefined, 'unauthenticated')
    this.user = this.world.users.find(session.user_id)

    const asked = this.request.headers.get('X-Store-Id')
    const shop = asked ? this.world.shops.get(Number(asked)) : this.world.shopsOf(this.user)[0]
    const member = shop?.members.first((one) => one.user_id === this.user.id && one.is_active)
    if (!shop || !member) throw forbidden('You do not belong to this store.')
    this.shop = shop
    this.member = member
  }

  can = (right: string) => hasRight(permissionsOf(this.shop, this.member), right)

  /** Refuses unless the user holds the right, and names it, so that he knows what to ask for. */
  need = (right: string) => {
    if (this.can(right)) return
    const names = right.split('|').map(rightName)
    throw forbidden(`You do not have permission to do this. It needs the right ${names.join(' or ')}.`)
  }
}
