import { Call, PublicCall } from './core/call'
import type { PlatformModule, Routes } from './core/module'
import { page } from './core/page'
import { checkPhones } from './core/phone'
import { notFound, Refusal } from './core/refusal'
import { forgetMaking, once } from './core/repeats'
import { json, respond } from './core/respond'
import { neededRight, rightsBesides } from './core/rights'
import { ConnectionDropped, Switches } from './core/switches'
import { whole } from './core/whole'
import { Shop, World } from './core/world'
import { showShop } from './shopfront/show-shop'

const files = import.meta.glob<{ default: PlatformModule }>(['./resources/*.ts', '!./resources/*.test.ts'], {
  eager: true,
})
const named = Object.entries(files).map(([file, { default: module }]) => ({
  name: file.replace(/^.*\/|\.ts$/g, ''),
  module,
}))

/** The modules, each behind those whose records it builds on. */
const modules = (() => {
  const sorted = new Map<string, PlatformModule>()
  const place = (name: string, module: PlatformModule, path: string[] = []) => {
    if (sorted.has(name)) return
    if (path.includes(name)) throw new Error(`These modules wait for each other: ${[...path, name].join(' → ')}`)
    for (const before of module.after ?? []) {
      const found = named.find((one) => one.name === before)
      if (!found) throw new Error(`"${name}" builds on "${before}", which is not there`)
      place(before, found.module, [...path, name])
    }
    sorted.set(name, module)
  }
  for (const { name, module } of named) place(name, module)
  return [...sorted.values()]
})()

interface Route {
  /** As it is written down: "PUT /v1/sales/orders/{id}". */
  line: string
  method: string
  path: RegExp
  names: string[]
  answer: (call: PublicCall) => unknown
  isOpen: boolean
}

function compile(routes: Routes<never> = {}, isOpen: boolean): Route[] {
  return Object.entries(routes).map(([line, answer]) => {
    const [method, pattern] = line.split(' ')
    const names = [...pattern.matchAll(/\{(\w+)\}/g)].map((match) => match[1])
    const path = new RegExp(`^${pattern.replace(/\{(\w+)\}/g, (_, name) => (name === 'id' ? '(\\d+)' : '([^/]+)'))}$`)
    return { line, method, path, names, answer: answer as Route['answer'], isOpen }
  })
}

/** Fixed addresses come before those with a variable part. */
const routes = modules
  .flatMap((module) => [...compile(module.open, true), ...compile(module.routes, false)])
  .sort((a, b) => a.names.length - b.names.length)

// A route whose right nobody has named must not be open to every member.
for (const { line, isOpen } of routes) {
  const [method, path] = line.replace('{id}', '1').split(' ')
  if (!isOpen) neededRight(path, method)
}

const pathOf = (request: Request) => new URL(request.url).pathname.replace(/^\/api/, '')
const lineOf = (request: Request) => `${request.method} ${pathOf(request)}`

export interface SeenRequest {
  /** Method, path and query: "GET /v1/sales/orders?status=pending". */
  call: string
  body?: unknown
}

/** A refusal, as a page for customers who came by a link. */
const refuse = (request: Request, { status, message, body }: Refusal) =>
  request.headers.get('Accept')?.includes('text/html')
    ? page({ title: 'Sorry, that did not work', text: message }, status)
    : json(status, body)

/** Does what a request asks for as a whole, or nothing of it. Where a route has to wait, the rest is done after that. */
async function carryOut(call: PublicCall, act: () => unknown): Promise<Response> {
  const answer = () => {
    const result = act()
    return result instanceof Promise ? result : respond(result)
  }
  // Reads leave nothing that would have to be taken back.
  const result = call.request.method === 'GET' ? answer() : whole(call.world, answer)
  return result instanceof Promise ? carryOut(call, await result) : result
}

/** The JSON body, and the key by which a repeated change is known, which goes no further than here. */
async function readBody(request: Request) {
  if (!request.headers.get('Content-Type')?.includes('json')) return {}
  const body = await request.json().catch(() => undefined)
  if (!body || typeof body !== 'object' || !('request_key' in body)) return { body }
  const { request_key: key, ...rest } = body
  return { key, body: rest }
}

export type Platform = ReturnType<typeof createPlatform>

/** The whole platform in memory: give it a request below "/api", and it answers. */
export function createPlatform() {
  const switches = new Switches()
  let world = new World(switches, () => restore())
  const requests: SeenRequest[] = []

  /** Makes a store with what every new one starts with. */
  const openShop = (isDemo: boolean) => {
    const shop = new Shop(world.nextId('shops'), world, isDemo)
    world.shops.set(shop.id, shop)
    for (const module of modules) module.begin?.(shop)
    return shop
  }

  const restore = () => {
    world = new World(switches, restore)
    world.openShop = () => openShop(false)
    const demo = openShop(true)
    for (const module of modules) module.seed?.(demo)
    switches.clear()
  }

  async function answer(request: Request): Promise<Response> {
    const url = new URL(request.url)
    world.site = url.origin
    const path = pathOf(request)
    const { key, body } = await readBody(request)
    requests.push({ call: `${request.method} ${path}${url.search}`, body })
    await switches.pass(lineOf(request))

    const route = routes.find((one) => one.method === request.method && one.path.test(path))
    if (!route) throw notFound('This address')
    const values = route.path.exec(path)?.slice(1) ?? []
    if (request.method !== 'GET') checkPhones(body)
    const params = Object.fromEntries(route.names.map((name, index) => [name, decodeURIComponent(values[index])]))
    if (route.isOpen) {
      const call = new PublicCall(world, request, params, body ?? {})
      return carryOut(call, () => route.answer(call))
    }

    const call = new Call(world, request, params, body ?? {})
    const right = neededRight(path + url.search, request.method)
    if (right) call.need(right)
    rightsBesides(call.body).forEach(call.need)
    for (const module of modules) module.catchUp?.(call.shop)
    const response = await carryOut(call, () => {
      const result = once(call, key, () => route.answer(call))
      if (request.method === 'DELETE') forgetMaking(call)
      return result
    })
    return switches.shorten(route.line, response)
  }

  restore()
  return {
    switches,
    requests,
    restore,
    get world() {
      return world
    },
    /** Answers what customers see: the pages of a shop, at an address of their own. */
    visitShop: (request: Request) => showShop(world, request),
    async fetch(request: Request): Promise<Response> {
      try {
        const response = await answer(request)
        await switches.pass(lineOf(request), 'answered')
        return response
      } catch (error) {
        if (error instanceof Refusal) return refuse(request, error)
        if (error instanceof ConnectionDropped) throw error
        console.error(error)
        return json(500, { message: 'The local platform failed to answer. Its log says why.' })
      }
    },
  }
}
