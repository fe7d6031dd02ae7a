export const json = (status: number, body: unknown) =>
  new Response(status === 204 ? null : JSON.stringify(body), {
    status,
    headers: status === 204 ? undefined : { 'Content-Type': 'application/json' },
  })

/** What a route answered, as a response of its own. */
export const respond = (result: unknown) =>
  result instanceof Response ? result : result === undefined ? json(204, null) : json(200, result)
