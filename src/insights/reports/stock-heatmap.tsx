import { useSkuMap } from '@/data/inventory/inventory'
import { useProductsById } from '@/inventory/overview/products-by-id'
import { Card, CardContent, CardHeader, CardTitle } from '@/ui/base/card'
import { LoadFailed } from '@/ui/base/load-failed'
import { joinReads } from '@/ui/base/part-read'
import { Skeleton } from '@/ui/base/skeleton'
import { cn } from '@/ui/cn'
import { useScrolledTo } from '@/ui/end-mark'
import { Table, TableBody, TableCell, TableHead, TableHeader, TableRow } from '@/ui/table/table'

/** Where each product is held: the greener, the more of it. */
export function StockHeatmap() {
  const map = useSkuMap()
  const catalogue = useProductsById()
  const { warehouses, rows } = map.data?.data ?? { warehouses: [], rows: undefined }
  const read = joinReads(map, catalogue)
  const [shown, end] = useScrolledTo(rows ?? [])
  const top = Math.max(1, ...(rows ?? []).flatMap((row) => warehouses.map(({ id }) => row.quantities[id] ?? 0)))
  return (
    <Card className="overflow-hidden">
      <CardHeader>
        <CardTitle>Warehouse stock heatmap</CardTitle>
      </CardHeader>
      {read.isLoadingError ? (
        <CardContent>
          <LoadFailed form="notice" what="The stock of the warehouses" read={read} />
        </CardContent>
      ) : !rows || catalogue.isPending ? (
        <CardContent>
          <Skeleton className="h-60" />
        </CardContent>
      ) : (
        <div className="border-t">
          <Table>
            <TableHeader>
              <TableRow>
                <TableHead className={PRODUCT}>Product</TableHead>
                {warehouses.map(({ id, name }) => (
                  <TableHead key={id} className="text-end">
                    {name}
                  </TableHead>
                ))}
              </TableRow>
            </TableHeader>
            <TableBody>
              {rows.length === 0 && (
                <TableRow>
                  <TableCell colSpan={warehouses.length + 1} className="py-8 text-center text-muted-text">
                    No stock data.
                  </TableCell>
                </TableRow>
              )}
              {shown.map(({ product_id, quantities }) => (
                <TableRow key={product_id}>
                  <TableCell className={cn(PRODUCT, 'font-medium text-heading')}>
                    {catalogue.products.get(product_id)?.name ?? (catalogue.isComplete ? `#${product_id}` : '…')}
                  </TableCell>
                  {warehouses.map(({ id }) => (
                    <HeatCell key={id} quantity={quantities[id] ?? 0} top={top} />
                  ))}
                </TableRow>
              ))}
            </TableBody>
          </Table>
          {end}
        </div>
      )}
    </Card>
  )
}

const PRODUCT = 'sticky left-0 z-1 w-full min-w-36 bg-(--row)'

/** Its ground stays pale enough for the figure on it, in both themes. */
function HeatCell({ quantity, top }: { quantity: number; top: number }) {
  return (
    <TableCell
      style={{
        background:
          quantity > 0 ? `color-mix(in srgb, var(--success) ${10 + 35 * (quantity / top)}%, transparent)` : undefined,
      }}
      className="text-end tabular-nums text-heading"
    >
      {quantity}
    </TableCell>
  )
}
