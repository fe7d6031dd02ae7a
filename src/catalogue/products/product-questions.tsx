import {
  useDeleteProduct,
  useDuplicateProduct,
  useProductDeletionPreview,
  useToggleProductStatus,
  useToggleVariantStatus,
} from '@/data/catalogue/products'
import { LoadFailed } from '@/ui/base/load-failed'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { deletionSummary } from './deletion-summary'
import type { Subject } from './product-task'

type QuestionProps = OverlayProps & Subject

/** Switches a product, or one of its variants, on or off. */
export function StatusQuestion({ product, variant, ...dialog }: QuestionProps) {
  const toggleProduct = useToggleProductStatus()
  const toggleVariant = useToggleVariantStatus()
  const { name, is_active } = variant ?? product
  const change = is_active ? 'Deactivate' : 'Activate'
  const close = { onSuccess: () => dialog.onOpenChange(false) }
  return (
    <ConfirmDialog
      {...dialog}
      title={`${change} “${name}”?`}
      confirmLabel={change}
      variant="default"
      loading={toggleProduct.isPending || toggleVariant.isPending}
      onConfirm={() =>
        variant
          ? toggleVariant.mutate({ productId: product.id, variantId: variant.id, active: !is_active }, close)
          : toggleProduct.mutate({ id: product.id, name, active: !is_active }, close)
      }
    />
  )
}

export function DuplicateQuestion({ product, open, onOpenChange }: QuestionProps) {
  const duplicate = useDuplicateProduct()
  return (
    <ConfirmDialog
      open={open}
      onOpenChange={onOpenChange}
      title={`Duplicate “${product.name}”?`}
      description="This creates a new draft copy."
      confirmLabel="Duplicate"
      variant="default"
      loading={duplicate.isPending}
      onConfirm={() => duplicate.mutate(product, { onSuccess: () => onOpenChange(false) })}
    />
  )
}

/** Says what deleting will do before it is done. The server decides in any case. */
export function DeleteQuestion({ product, open, onOpenChange }: QuestionProps) {
  const remove = useDeleteProduct()
  const preview = useProductDeletionPreview(open ? product.id : null)
  return (
    <ConfirmDialog
      open={open}
      onOpenChange={onOpenChange}
      title={`Delete “${product.name}”?`}
      description={
        preview.isLoadingError ? (
          <LoadFailed form="line" what="What this product is linked to" read={preview} />
        ) : (
          deletionSummary(preview.data)
        )
      }
      confirmLabel={preview.data?.will_deactivate ? 'Deactivate' : 'Delete'}
      loading={remove.isPending}
      onConfirm={() => remove.mutate(product, { onSuccess: () => onOpenChange(false) })}
    />
  )
}
