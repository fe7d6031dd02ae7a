import { DialogDescription, DialogTitle } from './dialog'
import { Layer } from './layer'
import { drawerFrame, Panel, type PanelProps } from './panel'

/** A bottom drawer at every width. */
export const Drawer = Layer
export const DrawerTitle = DialogTitle
export const DrawerDescription = DialogDescription

const frame = drawerFrame({ hideClose: true, blur: false, height: 'max-h-[90dvh]' })

export const DrawerContent = (props: PanelProps) => <Panel {...props} hideClose frame={frame} />
