import type { BulkRow } from '@/bulk/bulk-row'
import type { BulkConflict } from '@/data/bulk/bulk-entry'
import { Link } from '@/lib/navigation'
import { Alert } from '@/ui/base/alert'
import { productAddress } from '../addresses'
import { issueLabel } from './issue-label'

/** All that is wrong with a row, with a way to the products that use its codes already. */
export const RowIssues = ({ row: { errors, conflicts = {} } }: { row: BulkRow }) => (
  <Alert variant="destructive" role="group" title="Please fix the following issues:">
    <ul>
      {Object.entries(errors).map(([key, message]) => {
        const conflict = conflicts[key]
        return (
          <li key={key}>
            {issueLabel(key)}: {message} {conflict && <Holder {...conflict} />}
          </li>
        )
      })}
    </ul>
  </Alert>
)

/** A list without codes that is imported once more would double its products, and their stock. */
export const Namesake = (product: BulkConflict) => (
  <Alert variant="warning" role="group">
    You have a product of this name already. This row would add a second one. <Holder {...product} />
  </Alert>
)

/** Lists with a line for each size mean one product with variations. */
export const EqualNames = ({ count }: { count: number }) => (
  <Alert variant="warning" role="group">
    {count} rows have this name. Each becomes a product.
  </Alert>
)

const Holder = ({ id, trashed }: BulkConflict) => (
  <Link
    href={trashed ? '/dashboard/products?status=archived' : productAddress(id)}
    target="_blank"
    className="font-semibold underline underline-offset-2"
  >
    {trashed ? 'Open deleted products' : 'View product'}
  </Link>
)
