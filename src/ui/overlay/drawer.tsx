import { DialogDescription, DialogTitle, DialogTrigger } from './dialog'
import { Layer } from './layer'
import { DrawerPanel, type PanelProps } from './panel'

/** A bottom drawer at every width. */
export const Drawer = Layer
export const DrawerTrigger = DialogTrigger
export const DrawerTitle = DialogTitle
export const DrawerDescription = DialogDescription

export const DrawerContent = (props: PanelProps) => (
  <DrawerPanel {...props} hideClose blur={false} height="max-h-[90dvh]" />
)
