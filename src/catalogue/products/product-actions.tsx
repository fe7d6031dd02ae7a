import { Banknote, Copy, Eye, PackagePlus, Pencil, Printer, RotateCcw, Trash2 } from 'lucide-react'
import { barcodesAddress, productEditAddress } from '@/catalogue/addresses'
import { type Product, productType, useRestoreProduct } from '@/data/catalogue/products'
import { Link } from '@/lib/navigation'
import { Button } from '@/ui/base/button'
import { Can } from '@/ui/base/can'
import { DropdownMenuItem, DropdownMenuSeparator } from '@/ui/base/dropdown-menu'
import { MoreActions, RowAction, RowActions } from '@/ui/table/row-actions'
import type { ProductTask, StartTask } from './product-task'

interface ProductActionsProps {
  product: Product
  isNarrow: boolean
  /** The list shows deleted products. */
  archived: boolean
  onTask: StartTask
}

export function ProductActions({ product, isNarrow, archived, onTask }: ProductActionsProps) {
  const restore = useRestoreProduct()
  const edit = productEditAddress(product.id)
  const start = (task: ProductTask) => () => onTask(task, { product })
  return (
    <RowActions>
      {!isNarrow && (
        <>
          <RowAction icon={Eye} label="Quick view" name={product.name} onPress={start('view')} />
          <Can ability="catalog.products.update">
            <Button asChild variant="outline" size="icon-sm">
              <Link href={edit} title="Edit" aria-label={`Edit ${product.name}`}>
                <Pencil aria-hidden />
              </Link>
            </Button>
          </Can>
        </>
      )}
      <MoreActions name={product.name}>
        <Can ability="catalog.products.update">
          <DropdownMenuItem asChild>
            <Link href={edit}>
              <Pencil aria-hidden />
              Edit
            </Link>
          </DropdownMenuItem>
        </Can>
        {productType(product) !== 'variable' && (
          <>
            <Can ability="catalog.products.update">
              <DropdownMenuItem onClick={start('price')}>
                <Banknote aria-hidden />
                Update price
              </DropdownMenuItem>
            </Can>
            <Can ability="inventory.update">
              <DropdownMenuItem onClick={start('stock')}>
                <PackagePlus aria-hidden />
                Adjust stock
              </DropdownMenuItem>
            </Can>
          </>
        )}
        <DropdownMenuItem asChild>
          <Link href={barcodesAddress({ products: [product.id] })}>
            <Printer aria-hidden />
            Print barcode
          </Link>
        </DropdownMenuItem>
        {archived ? (
          <Can ability="catalog.products.update">
            <DropdownMenuItem disabled={restore.isResting} onClick={() => restore.mutate(product)}>
              <RotateCcw aria-hidden />
              Restore
            </DropdownMenuItem>
          </Can>
        ) : (
          <Can ability="catalog.products.create">
            <DropdownMenuItem onClick={start('duplicate')}>
              <Copy aria-hidden />
              Duplicate
            </DropdownMenuItem>
          </Can>
        )}
        <Can ability="catalog.products.delete">
          <DropdownMenuSeparator />
          <DropdownMenuItem variant="destructive" onClick={start('delete')}>
            <Trash2 aria-hidden />
            Delete
          </DropdownMenuItem>
        </Can>
      </MoreActions>
    </RowActions>
  )
}
