import { type ClassValue, clsx } from 'clsx'
import { extendTailwindMerge } from 'tailwind-merge'

const merge = extendTailwindMerge({
  extend: {
    theme: {
      text: ['label', 'small', 'table', 'body', 'title-small', 'title', 'title-large'],
      radius: ['small', 'control', 'card'],
      shadow: ['field', 'float'],
      spacing: ['control', 'control-small'],
    },
  },
})

/** Joins class names; where two set the same property, the later one wins. */
export const cn = (...classes: ClassValue[]) => merge(clsx(classes))
