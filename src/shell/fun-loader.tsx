import { ShoppingBag } from 'lucide-react'
import { useEffect, useState } from 'react'

const LINES = ['Hang tight…', 'Fetching your data…', 'Almost there…', 'Just a moment…']

/** Stands in the page card while a page's code loads. */
export function FunLoader() {
  const [line, setLine] = useState(0)
  useEffect(() => {
    const timer = setInterval(() => setLine((current) => (current + 1) % LINES.length), 1800)
    return () => clearInterval(timer)
  }, [])
  return (
    <div role="status" className="flex min-h-[50dvh] flex-col items-center justify-center gap-3 text-muted-text">
      <ShoppingBag aria-hidden className="size-8 animate-hop text-brand" />
      <p>{LINES[line]}</p>
    </div>
  )
}
