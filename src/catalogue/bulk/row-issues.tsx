import { TriangleAlert } from 'lucide-react'
import type { BulkRow } from '@/bulk/bulk-row'
import { Link } from '@/lib/navigation'
import { Alert, AlertDescription, AlertTitle } from '@/ui/base/alert'
import { productAddress } from '../addresses'
import { issueLabel } from './issue-label'

/** All that is wrong with a row, with a way to the products that use its codes already. */
export const RowIssues = ({ row: { errors, conflicts = {} } }: { row: BulkRow }) => (
  <Alert variant="destructive" role="group">
    <TriangleAlert aria-hidden />
    <AlertTitle className="whitespace-normal">Please fix the following issues:</AlertTitle>
    <AlertDescription>
      <ul>
        {Object.entries(errors).map(([key, message]) => {
          const conflict = conflicts[key]
          return (
            <li key={key}>
              {issueLabel(key)}: {message}{' '}
              {conflict && (
                <Link
                  href={conflict.trashed ? '/dashboard/products?status=archived' : productAddress(conflict.productId)}
                  target="_blank"
                  className="font-semibold underline underline-offset-2"
                >
                  {conflict.trashed ? 'Open deleted products' : 'View product'}
                </Link>
              )}
            </li>
          )
        })}
      </ul>
    </AlertDescription>
  </Alert>
)
