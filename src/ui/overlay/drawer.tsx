import { Dialog as Primitive } from 'radix-ui'
import type { ComponentPropsWithRef } from 'react'
import { DialogDescription, DialogTitle, DialogTrigger } from './dialog'
import { DrawerPanel, type PanelProps } from './panel'

/** A bottom drawer at every width. */
export const Drawer = Primitive.Root
export const DrawerTrigger = DialogTrigger
export const DrawerTitle = DialogTitle
export const DrawerDescription = DialogDescription

export const DrawerContent = (props: ComponentPropsWithRef<typeof Primitive.Content>) => {
  const panel: PanelProps = props
  return <DrawerPanel {...panel} hideClose blur={false} height="max-h-[90dvh]" />
}
