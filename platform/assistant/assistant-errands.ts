import type { AssistantArtifact, AssistantToolCall } from '@/data/assistant/assistant'
import { Call } from '../core/call'
import type { PlatformModule } from '../core/module'
import { neededRight } from '../core/rights'
import type { PreparedAction } from './assistant-actions'

/** A call that the dashboard itself would make for the same work. */
export interface Errand {
  module: PlatformModule
  /** "POST /v1/sales/orders/{id}/cancel" */
  line: string
  params?: Record<string, string>
  query?: string
}

const pathOf = ({ line, params }: Errand) =>
  line.split(' ')[1].replace(/\{(\w+)\}/g, (_, name) => encodeURIComponent(params?.[name] ?? ''))

/** Whether the user may do this in the dashboard; then the assistant may do it for him. */
export function mayRun({ can }: Call, errand: Errand) {
  const right = neededRight(pathOf(errand), errand.line.split(' ')[0])
  return !right || can(right)
}

/** Makes the call as the user, with the user's rights, and answers what the dashboard would get. */
export function run<Answer>(call: Call, errand: Errand, body: object = {}) {
  const { world, request } = call
  const { module, line, params = {}, query = '' } = errand
  const right = neededRight(pathOf(errand), line.split(' ')[0])
  if (right) call.need(right)
  const address = new URL(`/api${pathOf(errand)}${query}`, request.url)
  const own = new Call(world, new Request(address, { headers: request.headers }), params, body)
  return module.routes?.[line](own) as Answer
}

export interface ScriptedAnswer {
  text: string
  tools?: AssistantToolCall[]
  artifacts?: AssistantArtifact[]
  prepared?: PreparedAction[]
  /** How the answer fails, for trying what the dashboard does then. */
  ends?: 'with an error' | 'too early'
}

export const done = (tool: string) => [{ tool, ok: true }]
export const mayNot = (tool: string): ScriptedAnswer => ({
  text: 'You don’t have the right to do that in this shop. Whoever manages your staff can give it to you.',
  tools: [{ tool, ok: false }],
})
