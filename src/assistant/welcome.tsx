import {
  ChartColumn,
  FileSpreadsheet,
  ListPlus,
  type LucideIcon,
  PackagePlus,
  ShoppingCart,
  TrendingDown,
} from 'lucide-react'
import type { Hue } from '@/shell/navigation/nav-entry'
import { NavIconTile } from '@/shell/sidebar/nav-icon-tile'
import { Spark } from './spark'

/** What an empty conversation offers; choosing one sends its text. */
const STARTER_PROMPTS: { icon: LucideIcon; hue: Hue; label: string; text: string }[] = [
  {
    icon: ShoppingCart,
    hue: 'selling',
    label: 'Take an order',
    text: 'Karim 01711223344, Mirpur 10, Dhaka — 2x RICE-5KG',
  },
  {
    icon: ListPlus,
    hue: 'selling',
    label: 'Several orders at once',
    text: '3 orders: Karim 01711223344, Mirpur 10, Dhaka, 2x RICE-5KG; Salma 01812345678, Zindabazar, Sylhet, 1x OIL-1L; Jamal 01912345678, Agrabad, Chattogram, 3x SUGAR-1KG',
  },
  {
    icon: FileSpreadsheet,
    hue: 'goods',
    label: 'Add products from a list',
    text: '3 products: Rice 5kg 550 taka, Soybean oil 1L 190, Sugar 1kg 140',
  },
  { icon: TrendingDown, hue: 'goods', label: "What's running out", text: "What's low on stock right now?" },
  {
    icon: PackagePlus,
    hue: 'goods',
    label: 'Stock just arrived',
    text: '20 pcs of RICE-5KG came in today — add it to stock',
  },
  { icon: ChartColumn, hue: 'money', label: 'Last month’s sales', text: 'Sales report for last month' },
]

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
