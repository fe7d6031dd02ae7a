/*
 * Answers questions in a chat as a stream of events, keeps each user's latest chats, and carries
 * out proposed actions once they are confirmed. A question is checked in its route; then `tell`
 * plays the scripted answer event by event, and `finish` books the turn, saves the chat and
 * records the proposals just before the last event. The chat and its proposals are given the same
 * answer message, so that what becomes of a proposal can be written into the chat's text. A
 * proposal is settled once, by confirming or by cancelling it.
 */
import type {
  AssistantAction,
  AssistantContent,
  AssistantMessage,
  AssistantQuestion,
  AssistantReply,
  AssistantStreamEvent,
} from '@/data/assistant/assistant'
import { bookTurn } from '../assistant/ai-turns'
import type { PreparedAction } from '../assistant/assistant-actions'
import { answerTo, typedText } from '../assistant/assistant-answers'
import type { ScriptedAnswer } from '../assistant/assistant-errands'
import type { Call } from '../core/call'
import { define } from '../core/module'
import { invalid, notFound, Refusal } from '../core/refusal'
import { whole } from '../core/whole'
import type { Shop } from '../core/world'
import { needAddon } from '../engines/billing/addons'

interface ConversationRecord {
  id: number
  user_id: number
  title: string
  messages: AssistantMessage[]
  last_message_at: string
}

interface ActionRecord extends PreparedAction {
  id: number
  user_id: number
  conversation_id: number
  /**
   * Set by confirming as well as by cancelling, and not taken back when the action is refused.
   */
  isSettled: boolean
  /** The answer that proposes it. */
  answer: AssistantMessage
}

const KEPT = 15

const conversations = (shop: Shop) => shop.table<ConversationRecord>('ai-conversations', 'This chat')
const actions = (shop: Shop) => shop.table<ActionRecord>('ai-actions', 'This action')

/** The user's own chats in this shop, the last used first. */
const ownChats = ({ shop, user }: Call) =>
  conversations(shop)
    .where((chat) => chat.user_id === user.id)
    .sort((a, b) => b.last_message_at.localeCompare(a.last_message_at) || b.id - a.id)

function findChat(call: Call, id: unknown) {
  // Searching the user's own chats means that somebody else's chat is answered like one that
  // doesn't exist. The id may arrive as text from the address, hence `Number`.
  const chat = ownChats(call).find((one) => one.id === Number(id))
  if (!chat) throw notFound('This chat')
  return chat
}

function findAction({ shop, user, id }: Call) {
  const action = actions(shop).find(id)
  if (action.user_id !== user.id) throw notFound('This action')
  return action
}

/** Says below a proposal what became of it. */
function note({ answer }: ActionRecord, outcome: string) {
  // Keeps the first paragraph alone, so that a new outcome takes the place of the one before: "Not
  // confirmed. Nothing was changed." gives way to "Done."
  answer.content = `${String(answer.content).split('\n\n')[0]}\n\n${outcome}`
}

/**
 * The first typed line, cut at 60 characters. If that line is empty, the chat is called "Your
 * files".
 */
const titleOf = (content: AssistantContent) => typedText(content).split('\n')[0].slice(0, 60) || 'Your files'

/** Writes an answered question into its chat, which begins with its first one. A chat deleted meanwhile stays away. */
function keep(call: Call, question: AssistantQuestion, answer: AssistantMessage) {
  const { shop, user } = call
  const { conversation_id, content } = question
  // A chat that was deleted while its answer was being told is not made anew; the `?.` below then
  // skip the writing.
  const chat = conversation_id
    ? conversations(shop).get(conversation_id)
    : conversations(shop).add({ user_id: user.id, title: titleOf(content), messages: [], last_message_at: '' })
  chat?.messages.push({ role: 'user', content }, answer)
  if (chat) chat.last_message_at = shop.stamp()
  // The stamp is set before this cut, so the chat just used heads the list and those unused
  // longest are removed.
  for (const old of ownChats(call).slice(KEPT)) conversations(shop).remove(old.id)
  return chat?.id ?? Number(conversation_id)
}

/** How much longer the assistant thinks, and so what its answer costs. */
const EFFORT = { none: 1, low: 1.2, medium: 2, high: 3.5 }

function finish(
  call: Call,
  question: AssistantQuestion,
  { text, tools = [], artifacts = [], prepared = [] }: ScriptedAnswer,
) {
  const { shop, user } = call
  const prompt = typedText(question.content)
  // For 30 plain characters, sent as one string, the prompt counts 640 + 1 + 10 = 651 tokens. An
  // answer of 300 characters with one artifact, at medium effort, counts (100 + 120 + 20) * 2 =
  // 480. The steps match the "step" events of `tell`: one at the start and one after each tool.
  const usage = bookTurn(call, prompt.slice(0, 120), {
    prompt_tokens: 640 + Math.ceil(JSON.stringify(question.content).length / 400) + Math.ceil(prompt.length / 3),
    completion_tokens: Math.ceil((text.length / 3 + artifacts.length * 120 + 20) * EFFORT[question.reasoning ?? 'low']),
    steps: tools.length + 1,
  })
  const answer: AssistantMessage = { role: 'assistant', content: text, actions: tools, artifacts, usage }
  // Comes before the proposals, since each of them records the id of its chat.
  const conversation_id = keep(call, question, answer)
  const pending = prepared.map((action): AssistantAction => {
    const made = actions(shop).add({ ...action, user_id: user.id, conversation_id, isSettled: false, answer })
    note(made, 'Not confirmed. Nothing was changed.')
    return { id: String(made.id), tool: action.tool, preview: action.preview }
  })
  return { reply: text, actions: tools, artifacts, usage, pending, conversation_id } satisfies AssistantReply
}

const pause = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds))

/** The answer as it comes: what is being used, then word after word, then all of it once more. */
async function* tell(call: Call, question: AssistantQuestion): AsyncGenerator<AssistantStreamEvent> {
  // A generator's body runs when its first event is asked for, so this happens inside the stream
  // and no longer in the route.
  const answer = answerTo(call, question.content)
  yield { type: 'step' }
  for (const { tool, ok } of answer.tools ?? []) {
    yield { type: 'tool', tool }
    await pause(300)
    yield { type: 'tool_done', ok: ok === true }
    yield { type: 'step' }
  }
  // Each match is a word with the white space behind it: "Tea and milk" is sent as "Tea ", "and ",
  // "milk", and the reader can simply join the pieces.
  for (const text of answer.text.match(/\S+\s*/g) ?? []) {
    yield { type: 'delta', text }
    await pause(15)
  }
  // With any other ending the stream just stops, with neither "error" nor "done".
  if (answer.ends === 'with an error')
    yield { type: 'error', message: 'I am too busy right now. Ask me again in a minute.' }
  // Only what is heard to its end is kept and paid.
  else if (!answer.ends) yield { type: 'done', data: finish(call, question, answer) }
}

/** Pieces as a bad line delivers them: cut at any byte, also inside a Bengali letter. */
function* pieces(bytes: Uint8Array) {
  // The sizes run 1, 8, 57, 34 and so on, the same for each event. They stay between 1 and 61, so
  // the loop moves on at each turn.
  for (let at = 0, size = 1; at < bytes.length; at += size, size = ((size * 7) % 61) + 1)
    yield bytes.slice(at, at + size)
}

function stream(events: AsyncGenerator<AssistantStreamEvent>) {
  const encoder = new TextEncoder()
  const body = new ReadableStream<Uint8Array>({
    async pull(pipe) {
      // Each pull takes one event, so the generator goes no faster than the stream is read, apart
      // from what the stream buffers.
      const { done, value } = await events.next()
      if (done) return pipe.close()
      for (const piece of pieces(encoder.encode(`data: ${JSON.stringify(value)}\n\n`))) pipe.enqueue(piece)
    },
    // Ends the generator at a yield when the reader leaves. If that comes before the "done" event
    // is made, `finish` does not run, and nothing is booked or saved.
    cancel: () => void events.return(undefined),
  })
  return new Response(body, { headers: { 'Content-Type': 'text/event-stream', 'Cache-Control': 'no-store' } })
}

export default define({
  routes: {
    'POST /v1/ai/chat/stream': (call) => {
      const question = call.body as AssistantQuestion
      needAddon(call.shop, 'ai_assistant')
      if (!question.content?.length) throw invalid('Ask something first.')
      // Called for its refusal alone. Once the stream has begun, the status of the response is
      // fixed, so the checks have to come before it.
      if (question.conversation_id) findChat(call, question.conversation_id)
      return stream(tell(call, question))
    },
    'GET /v1/ai/conversations': (call) => ({
      data: ownChats(call).map(({ id, title, messages, last_message_at }) => ({
        id,
        title,
        message_count: messages.length,
        last_message_at,
      })),
    }),
    'GET /v1/ai/conversations/{id}': (call) => {
      const { id, messages } = findChat(call, call.id)
      return { data: { id, messages } }
    },
    'DELETE /v1/ai/conversations/{id}': (call) => {
      conversations(call.shop).remove(findChat(call, call.id).id)
      return { data: null }
    },
    'POST /v1/ai/actions/{id}/confirm': (call) => {
      const action = findAction(call)
      needAddon(call.shop, 'ai_assistant')
      if (action.isSettled) return { data: { ok: false, error: 'This was settled already.' } }
      // Set before the action runs, so a second confirmation is turned away even when the first
      // one failed.
      action.isSettled = true
      try {
        whole(call.world, () => action.carryOut(call, call.body.rows))
        note(action, 'Done.')
        return { data: { ok: true } }
      } catch (error) {
        // A refusal is an outcome that the user should read: it goes into the chat and is answered
        // as `ok: false`. Other errors are passed on.
        if (!(error instanceof Refusal)) throw error
        note(action, error.message)
        return { data: { ok: false, error: error.message } }
      }
    },
    'DELETE /v1/ai/actions/{id}': (call) => {
      const action = findAction(call)
      // An action settled earlier keeps its outcome: cancelling after "Done." leaves the text as
      // it is.
      if (!action.isSettled) note(action, 'Cancelled. Nothing was changed.')
      action.isSettled = true
      return { data: null }
    },
  },
})
