/** The address's query as the browser holds it; null in pages rendered ahead of time, where it is not known. */
export const useUrlSearch = () => (typeof document === 'undefined' ? null : window.location.search)
