import { Dialog as Primitive } from 'radix-ui'
import type { ComponentPropsWithRef } from 'react'
import { DialogDescription, DialogTitle, DialogTrigger } from './dialog'
import { DrawerPanel, type PanelProps, ResponsiveRoot } from './panel'

/** A bottom drawer at every width. */
export const Drawer = (props: ComponentPropsWithRef<typeof Primitive.Root>) => (
  <ResponsiveRoot open={props.open}>
    <Primitive.Root {...props} />
  </ResponsiveRoot>
)
export const DrawerTrigger = DialogTrigger
export const DrawerTitle = DialogTitle
export const DrawerDescription = DialogDescription

export const DrawerContent = (props: PanelProps) => (
  <DrawerPanel {...props} hideClose blur={false} height="max-h-[90dvh]" />
)
