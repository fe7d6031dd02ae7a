import type { CSSProperties, ReactNode } from 'react'
import { useVisit } from './visit'

/** Finds products. What it finds is a preview too, where this page is one. */
export function SearchForm({ style, children }: { style?: CSSProperties; children: ReactNode }) {
  const { base, words, query } = useVisit()
  return (
    <form action={`${base}/products`} className="search" style={style}>
      {['preview', 'select', 'demo']
        .filter((name) => query.get(name) === '1')
        .map((name) => (
          <input key={name} type="hidden" name={name} value="1" />
        ))}
      <input name="q" type="search" placeholder={words.search} aria-label={words.search} />
      {children}
    </form>
  )
}
