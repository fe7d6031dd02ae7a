/** A read that failed, as `LoadFailed` takes it. */
export interface FailedRead {
  /** Why: the server's own words, such as a missing right, say more than a guess. */
  error: unknown
  refetch: () => unknown
  /** True while the repeated read runs. */
  isFetching?: boolean
}

/** What a part of the screen needs to know of the query behind it. */
export interface PartRead extends FailedRead {
  isPending: boolean
  /** It failed and there is nothing to show. `isError` is also true beside figures that could not be read anew. */
  isLoadingError: boolean
  /** What it holds answers an earlier question, such as the page or filter before. */
  isPlaceholderData?: boolean
}

/** What answers an earlier question looks like it, unless the new answer is there at once. */
export const behindClass = 'opacity-45 transition-opacity delay-200 duration-150'

/** Several reads that are of use only together. Tried again, those that failed are repeated. */
export function joinReads(...reads: PartRead[]): PartRead {
  const failed = reads.filter((read) => read.isLoadingError)
  return {
    error: failed[0]?.error,
    isLoadingError: failed.length > 0,
    isPending: failed.length === 0 && reads.some((read) => read.isPending),
    isFetching: failed.some((read) => read.isFetching),
    refetch: () => Promise.all(failed.map((read) => read.refetch())),
  }
}
