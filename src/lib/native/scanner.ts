/*
 * Wraps the BarcodeScanner plugin so that callers get bare values instead of the objects it
 * answers with. Support, camera permission and the scanner module are separate questions; scanning
 * checks none of them here, and a failure of the plugin reaches the caller as a rejection.
 */
import { registerPlugin } from '@capacitor/core'

type Permission = 'granted' | 'denied' | 'prompt' | 'prompt-with-rationale' | 'limited'

interface ScannerPlugin {
  isSupported(): Promise<{ supported: boolean }>
  checkPermissions(): Promise<{ camera: Permission }>
  requestPermissions(): Promise<{ camera: Permission }>
  isGoogleBarcodeScannerModuleAvailable(): Promise<{ available: boolean }>
  installGoogleBarcodeScannerModule(): Promise<void>
  /**
   * One scan may bring several codes; their order is kept, and none gives an empty array.
   */
  scan(): Promise<{ barcodes: { rawValue: string }[] }>
}

const plugin = registerPlugin<ScannerPlugin>('BarcodeScanner')

export const scanner = {
  isSupported: async () => (await plugin.isSupported()).supported,
  permission: async () => (await plugin.checkPermissions()).camera,
  askPermission: async () => (await plugin.requestPermissions()).camera,
  hasModule: async () => (await plugin.isGoogleBarcodeScannerModuleAvailable()).available,
  installModule: () => plugin.installGoogleBarcodeScannerModule(),
  /** Shows the system's scanner, and answers the codes that it read. */
  scan: async () => (await plugin.scan()).barcodes.map((code) => code.rawValue),
}
