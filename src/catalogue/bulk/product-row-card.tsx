import { memo, useMemo } from 'react'
import { RowCard, type RowCardProps } from '@/bulk/rows/row-card'
import { variantsOf } from '@/data/bulk/bulk-entry'
import { pictureLinks } from '@/data/catalogue/media-links'
import { getCurrencySymbol } from '@/ui/format'
import { useIsMobile } from '@/ui/media-query'
import { openingHint } from '../product-form/inventory-settings'
import { ProductVariations } from '../product-form/variations/product-variations'
import { Part, RowFields } from './row-fields'
import { EqualNames, Namesake, RowIssues } from './row-issues'
import { RowPickers } from './row-pickers'
import { RowPictureFields } from './row-picture-fields'
import { readPictures } from './row-pictures'
import { RowStockSettings, readStockSettings } from './row-stock-settings'
import { readVariations, writeVariations } from './row-variations'
import { useBrokenLinks } from './use-broken-links'

/** The card of a product, edited with the parts of the product form. */
export const ProductRowCard = memo(function ProductRowCard({ columns: _, ...props }: RowCardProps) {
  const { row, updateCell, updateCells } = props
  const { cells, errors } = row
  const isVariable = cells.product_type === 'variable'
  const { image_urls, variants } = cells
  const links = useMemo(
    () => [image_urls, ...variantsOf({ variants }).map((variant) => variant.image_url)].flatMap(pictureLinks),
    [image_urls, variants],
  )
  const broken = useBrokenLinks(links)
  const variations = useMemo(() => readVariations(variants, broken), [variants, broken])
  const isMobile = useIsMobile()
  const name = String(cells.name ?? '')
  const price = String(cells.price ?? '')
  const main = readPictures(cells, broken).main
  const part = { row, updateCell, updateCells }

  return (
    <RowCard
      {...props}
      picture={
        main && <img src={main.url} alt={name || 'Product'} className="size-9 shrink-0 rounded-small object-cover" />
      }
      title={name}
      untitled="Untitled product"
      wraps
      subtitle={(isVariable ? 'Variable Product' : 'Simple Product') + (price && ` · ${getCurrencySymbol()}${price}`)}
      controls={!isMobile && <RowPickers {...part} className={headerClass} />}
    >
      <div className="grid grid-cols-1 gap-4 p-3 @2xl:grid-cols-[15rem_minmax(0,1fr)] @2xl:gap-x-6 @2xl:p-4 @2xl:*:data-wide:col-span-2">
        {isMobile && <RowPickers {...part} className="grid-cols-2" />}
        {Object.keys(errors).length > 0 && (
          <div data-wide>
            <RowIssues row={row} />
          </div>
        )}
        {row.conflicts?.name && (
          <div data-wide>
            <Namesake {...row.conflicts.name} />
          </div>
        )}
        {row.alike && (
          <div data-wide>
            <EqualNames count={row.alike} />
          </div>
        )}
        <RowPictureFields {...part} broken={broken} />
        <div className="@container grid grid-cols-1 content-start gap-4">
          <RowFields {...part} />
          <Part title="Inventory Tracking Settings">
            <RowStockSettings {...part} />
          </Part>
        </div>
        {isVariable && (
          <div data-wide>
            <Part title="Variations / Options">
              <div className="-mx-3 -mb-4 @2xl:-mx-4">
                <ProductVariations
                  value={variations}
                  onChange={(rows) => updateCell(row.id, 'variants', writeVariations(rows, broken))}
                  productName={name}
                  errors={errors}
                  stockHint={openingHint(readStockSettings(row.cells))}
                />
              </div>
            </Part>
          </div>
        )}
      </div>
    </RowCard>
  )
})

/** A line of its own below the name, until the card is wide enough for one line. */
const headerClass =
  'order-1 basis-full grid-cols-4 px-3 pb-2 @[54rem]:order-none @[54rem]:basis-auto @[54rem]:grid-cols-[6.5rem_8.75rem_7.25rem_5.25rem] @[54rem]:px-0 @[54rem]:py-1.5'
