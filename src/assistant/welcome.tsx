import { NavIconTile } from '@/shell/sidebar/nav-icon-tile'
import { STARTER_PROMPTS } from './presets'
import { Spark } from './spark'

/** An empty chat, with what others begin with. */
export const Welcome = ({ onAsk }: { onAsk: (text: string) => void }) => (
  <div className="grid gap-4">
    <div className="grid justify-items-center gap-1 px-2 pt-4 text-center text-balance">
      <Spark className="mb-2 size-12" />
      <h3 className="text-title font-semibold text-heading">How can I help?</h3>
      <p className="text-muted-text">
        Type it, paste a customer's message, or drop in a photo, PDF or spreadsheet. Bengali and Banglish both work.
      </p>
    </div>
    <ul className="overflow-hidden rounded-card border">
      {STARTER_PROMPTS.map(({ icon, hue, label, text }, index) => (
        <li key={label} className="not-first:border-t">
          <button
            type="button"
            onClick={() => onAsk(text)}
            style={{ animationDelay: `${80 + 60 * index}ms` }}
            className="flex min-h-14 w-full animate-[fade-in_var(--time-enter)_ease-out_backwards] items-center gap-3 px-3 py-2 text-left -outline-offset-2 hover:bg-muted"
          >
            <NavIconTile icon={icon} hue={hue} className="size-8 [&>svg]:size-4" />
            <span className="grid min-w-0">
              <span className="font-medium text-heading">{label}</span>
              <span className="truncate text-small text-muted-text">{text}</span>
            </span>
          </button>
        </li>
      ))}
    </ul>
  </div>
)
