import { Play } from 'lucide-react'
import { useState } from 'react'

const ID = '([\\w-]{11})'
const FORMS = [new RegExp(`youtu\\.be/${ID}`), new RegExp(`[?&]v=${ID}`), new RegExp(`^${ID}$`)]

const videoId = (reference: string) => FORMS.map((form) => form.exec(reference)?.[1]).find(Boolean)

/** Shows no more than a picture until somebody presses it. */
export function HelpVideo({ video }: { video: string }) {
  const [isPlaying, setIsPlaying] = useState(false)
  const id = videoId(video)
  if (!id) return null
  if (isPlaying) {
    return (
      <iframe
        src={`https://www.youtube.com/embed/${id}`}
        title="Help video"
        loading="lazy"
        allowFullScreen
        className="aspect-video w-full rounded-card border"
      />
    )
  }
  return (
    <button
      type="button"
      aria-label="Play video"
      onClick={() => setIsPlaying(true)}
      className="relative grid aspect-video w-full place-items-center overflow-hidden rounded-card border bg-muted"
    >
      <img
        src={`https://i.ytimg.com/vi/${id}/hqdefault.jpg`}
        alt=""
        className="absolute inset-0 size-full object-cover"
      />
      <span className="relative grid size-14 place-items-center rounded-full bg-white text-black shadow-float">
        <Play aria-hidden className="size-6 fill-current" />
      </span>
    </button>
  )
}
