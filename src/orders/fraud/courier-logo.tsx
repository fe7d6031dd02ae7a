import { useState } from 'react'

/** Nothing stands where a logo can't be loaded. */
export function CourierLogo({ src }: { src: string | null }) {
  const [failed, setFailed] = useState(false)
  if (!src || failed) return null
  return <img src={src} alt="" onError={() => setFailed(true)} className="size-5 rounded-small object-contain" />
}
