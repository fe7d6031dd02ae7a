import { type ComponentType, useEffect, useState } from 'react'
import type { OverlayProps } from './on-demand'

/** By when an overlay that was closed has left the screen. */
const GONE = 400

/** An overlay that is made anew once it has closed: the secrets in it leave with it, and late answers find nobody. */
export function forgetting<Props extends OverlayProps>(Overlay: ComponentType<Props>) {
  return function Forgetting(props: Props) {
    const [round, setRound] = useState(0)
    useEffect(() => {
      if (props.open) return
      let remembers = true
      const forget = () => {
        if (remembers) setRound((before) => before + 1)
        remembers = false
      }
      const timer = setTimeout(forget, GONE)
      return () => {
        clearTimeout(timer)
        forget()
      }
    }, [props.open])
    return <Overlay key={round} {...props} />
  }
}
