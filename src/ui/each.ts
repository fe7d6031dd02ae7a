import { createElement, Fragment, type ReactNode } from 'react'

/** Draws parts that have their place and nothing else, such as the lines of a text: as fixed children, without keys. */
export const each = <T>(parts: T[], draw: (part: T, index: number) => ReactNode) =>
  createElement(Fragment, null, ...parts.map(draw))
