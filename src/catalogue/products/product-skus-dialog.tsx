import { ClipboardCopy, Download } from 'lucide-react'
import { useState } from 'react'
import type { Product } from '@/data/catalogue/products'
import { type SkuOption, skuLabel, skuOptions } from '@/data/catalogue/sku-options'
import { usePlatformBranding } from '@/data/shell/branding'
import { countOf } from '@/lib/count-of'
import { toast } from '@/lib/toast'
import { Button } from '@/ui/base/button'
import { Textarea } from '@/ui/base/textarea'
import { copyText } from '@/ui/copy-text'
import { type ExportPayload, type FileKind, letterhead, timestamped } from '@/ui/export/payload'
import { writeFile } from '@/ui/export/write-file'
import { Dialog, DialogContent, DialogDescription, DialogHeader, DialogTitle } from '@/ui/overlay/dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { Table, TableBody, TableCell, TableHead, TableHeader, TableRow } from '@/ui/table/table'

const FILES: Partial<Record<FileKind, string>> = { excel: 'Excel', csv: 'CSV', pdf: 'PDF' }

/** The codes that order lines need, to copy or to take along as a file. */
export default function ProductSkusDialog({ products, ...dialog }: OverlayProps & { products: Product[] }) {
  const items = skuOptions(products)
  return (
    <Dialog {...dialog}>
      <DialogContent className="max-w-xl">
        <DialogHeader>
          <DialogTitle>Product SKUs</DialogTitle>
          <DialogDescription>
            {countOf(items.length, 'sellable item')} from {countOf(products.length, 'selected product')} — each variant
            listed separately, since that is the code an order line needs.
          </DialogDescription>
        </DialogHeader>
        <SkuActions items={items} />
        <SkuTable items={items} />
      </DialogContent>
    </Dialog>
  )
}

function selectAll(field: HTMLTextAreaElement | null) {
  field?.focus()
  field?.select()
}

function SkuActions({ items }: { items: SkuOption[] }) {
  const branding = usePlatformBranding().data
  const [writing, setWriting] = useState(false)
  const [isRefused, setRefused] = useState(false)
  const text = items.map((item) => `${skuLabel(item)}\t${item.sku}`).join('\n')

  const copy = async () => {
    const copied = await copyText(text)
    setRefused(!copied)
    if (copied) toast.success(`${countOf(items.length, 'SKU')} copied`)
    else toast.error('Your browser blocked clipboard access — the list is selected below, press Ctrl/⌘+C.')
  }
  const write = async (kind: FileKind) => {
    const payload: ExportPayload = {
      title: 'Product SKUs',
      columns: [
        { header: 'Product', key: 'product' },
        { header: 'Variant', key: 'variant' },
        { header: 'SKU', key: 'sku' },
        { header: 'Price', key: 'price' },
      ],
      rows: items.map(({ name, variant = '', sku, price }) => ({ product: name, variant, sku, price })),
      branding: letterhead(branding),
      filename: timestamped('product-skus'),
    }
    setWriting(true)
    try {
      await writeFile(kind, payload)
    } catch {
      toast.error('Could not build that file.')
    }
    setWriting(false)
  }

  return (
    <>
      <div className="flex flex-wrap gap-2">
        <Button size="sm" disabled={items.length === 0} onClick={copy}>
          <ClipboardCopy aria-hidden />
          Copy list
        </Button>
        {(Object.keys(FILES) as FileKind[]).map((kind) => (
          <Button
            key={kind}
            variant="outline"
            size="sm"
            disabled={items.length === 0 || writing}
            onClick={() => write(kind)}
          >
            <Download aria-hidden />
            {FILES[kind]}
          </Button>
        ))}
      </div>
      {isRefused && (
        <Textarea
          readOnly
          rows={6}
          aria-label="Product SKUs"
          value={text}
          ref={selectAll}
          className="shrink-0 font-mono text-table"
        />
      )}
    </>
  )
}

const SkuTable = ({ items }: { items: SkuOption[] }) => (
  <div className="min-h-24 overflow-y-auto rounded-card border">
    <Table>
      <TableHeader sticky>
        <TableRow>
          <TableHead>Product</TableHead>
          <TableHead>SKU</TableHead>
        </TableRow>
      </TableHeader>
      <TableBody>
        {items.map((item) => (
          <TableRow key={item.sku}>
            <TableCell>{skuLabel(item)}</TableCell>
            <TableCell className="font-mono text-small">{item.sku}</TableCell>
          </TableRow>
        ))}
        {items.length === 0 && (
          <TableRow>
            <TableCell colSpan={2} className="text-center text-muted-text">
              None of the selected products carry a SKU.
            </TableCell>
          </TableRow>
        )}
      </TableBody>
    </Table>
  </div>
)
