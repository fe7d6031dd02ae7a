import { Clock, type LucideIcon, ScanLine, Search, ShoppingBag } from 'lucide-react'

export const EmptyCart = () => (
  <div className="m-auto grid max-w-72 justify-items-center gap-1 px-4 py-8 text-center">
    <span className="mb-2.5 grid size-12 place-items-center rounded-full bg-muted text-muted-text">
      <ShoppingBag aria-hidden className="size-6" />
    </span>
    <h2 className="font-semibold text-heading">Start a new sale</h2>
    <p className="text-table text-muted-text">Add products from the left to build this order.</p>
    <ul className="mt-4 grid gap-2 text-left text-table">
      <CartHint icon={Search} label="Search a product by name or SKU" />
      <CartHint icon={ScanLine} label="Scan a barcode to add instantly" />
      <CartHint icon={Clock} label="Resume a held order to continue" />
    </ul>
  </div>
)

const CartHint = ({ icon: Icon, label }: { icon: LucideIcon; label: string }) => (
  <li className="flex items-center gap-2.5">
    <Icon aria-hidden className="size-4 text-muted-text" />
    {label}
  </li>
)
