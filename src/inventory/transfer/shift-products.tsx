import { Plus, Trash2 } from 'lucide-react'
import { ProductPicker, variantByCode } from '@/inventory/goods/product-picker'
import { Button } from '@/ui/base/button'
import { cn } from '@/ui/cn'
import { nextOnEnter } from '@/ui/input/next-on-enter'
import { ShiftLineRow } from './shift-line-row'
import { newGroup, newLine, type ShiftForm, type ShiftGroup } from './transfers'

/** Lets the user pick products, and of each as many variants as are to be moved. */
export function ShiftProducts({ form }: { form: ShiftForm }) {
  const { value: groups, onChange } = form.value('groups')
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: hears the fields inside
    <div className="grid gap-4" onKeyDown={nextOnEnter}>
      {groups.map((group, index) => (
        <ShiftProductGroup
          key={group.id}
          number={index + 1}
          group={group}
          route={form.watch()}
          onChange={(next) => onChange(groups.map((one) => (one === group ? next : one)))}
          onRemove={groups.length > 1 ? () => onChange(groups.filter((one) => one !== group)) : undefined}
        />
      ))}
      <Button variant="link" size="sm" className="justify-self-start" onClick={() => onChange([...groups, newGroup()])}>
        <Plus aria-hidden />
        Add another product
      </Button>
      <hr />
    </div>
  )
}

interface ShiftProductGroupProps {
  number: number
  group: ShiftGroup
  /** The warehouses between which everything moves. */
  route: { from: string; to: string }
  onChange: (group: ShiftGroup) => void
  /** Absent for the only one. */
  onRemove?: () => void
}

function ShiftProductGroup({ number, group, route, onChange, onRemove }: ShiftProductGroupProps) {
  const { product, lines } = group
  const variants = product?.variants ?? []
  return (
    <section className="grid gap-2 not-first:border-t not-first:pt-4">
      <header className="flex min-h-control-small items-center justify-between">
        <h3 className="text-table font-medium text-heading">Product {number}</h3>
        {onRemove && (
          <Button variant="ghost" size="icon-sm" aria-label="Remove product" onClick={onRemove}>
            <Trash2 aria-hidden />
          </Button>
        )}
      </header>
      <ProductPicker
        aria-label={`Product ${number}`}
        value={product}
        onChange={(next, code) =>
          onChange({ ...group, product: next, lines: [{ ...newLine(), variantId: variantByCode(next, code) }] })
        }
      />
      {product && (
        <div className={cn('grid gap-2', variants.length > 0 && 'border-l-2 border-border-strong pl-3')}>
          {lines.map((line) => (
            <ShiftLineRow
              key={line.id}
              product={product}
              variants={variants.filter(({ id }) =>
                lines.every((other) => other === line || other.variantId !== String(id)),
              )}
              line={line}
              route={route}
              onChange={(next) => onChange({ ...group, lines: lines.map((one) => (one === line ? next : one)) })}
              onRemove={
                lines.length > 1 ? () => onChange({ ...group, lines: lines.filter((one) => one !== line) }) : undefined
              }
            />
          ))}
          {lines.length < variants.length && (
            <Button
              variant="link"
              size="sm"
              className="justify-self-start"
              onClick={() => onChange({ ...group, lines: [...lines, newLine()] })}
            >
              <Plus aria-hidden />
              Add variant
            </Button>
          )}
        </div>
      )}
    </section>
  )
}
