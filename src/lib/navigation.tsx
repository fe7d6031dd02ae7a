import { createBrowserHistory, createMemoryHistory, useLocation, useSearch } from '@tanstack/react-router'
import type { ComponentPropsWithRef, MouseEvent } from 'react'

/** Addresses are plain texts everywhere, so that tables, notifications and the server can all name a page. */
export const history = typeof document === 'undefined' ? createMemoryHistory() : createBrowserHistory()

interface NavigateOptions {
  /** Leaves no entry in the browser's history. */
  replace?: boolean
  /** What was typed here is stored: nobody is asked about unsaved work. */
  saved?: boolean
}

/** Goes to a page of the dashboard. */
export const navigate = (href: string, { replace = false, saved = false }: NavigateOptions = {}) =>
  (replace ? history.replace : history.push)(href, undefined, { ignoreBlocker: saved })

export const usePath = () => useLocation({ select: (location) => location.pathname })

/** The parameters of the current address. */
export function useQueryParams() {
  const search = useLocation({ select: (location) => location.searchStr })
  return new URLSearchParams(search)
}

/**
 * A parameter of the page's own address, or the empty text. While the next page loads, the browser's address names that
 * one already.
 */
export const useRouteParameter = (name: string) =>
  useSearch({ strict: false, select: (search: Record<string, string | undefined>) => search[name] ?? '' })

/** The record id of a detail page's address: 0 when there is none, NaN when it is not a number. */
export const useRouteId = () => Number(useRouteParameter('id'))

const isPlainClick = (event: MouseEvent) =>
  event.button === 0 && !event.metaKey && !event.ctrlKey && !event.shiftKey && !event.altKey

/** A link. Addresses of this dashboard open without a page load, unless the user wants a new tab. */
export function Link({ href = '', onClick, ...props }: ComponentPropsWithRef<'a'>) {
  return (
    <a
      {...props}
      href={href}
      onClick={(event) => {
        onClick?.(event)
        const inside =
          /^\/(?!\/)/.test(href) && !href.startsWith('/api/') && !props.target && props.download === undefined
        if (!inside || event.defaultPrevented || !isPlainClick(event)) return
        event.preventDefault()
        navigate(href)
      }}
    />
  )
}
