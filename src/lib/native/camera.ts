import { registerPlugin } from '@capacitor/core'

export type PhotoSource = 'CAMERA' | 'PHOTOS'

interface CameraPlugin {
  getPhoto(options: {
    source: PhotoSource
    resultType: 'dataUrl'
    quality: number
    width: number
    correctOrientation: boolean
  }): Promise<{ dataUrl?: string; format: string }>
}

const plugin = registerPlugin<CameraPlugin>('Camera')

export const camera = {
  /** One photo as a data address. Fails when the user goes back. */
  takePhoto: (source: PhotoSource) =>
    plugin.getPhoto({ source, resultType: 'dataUrl', quality: 90, width: 2000, correctOrientation: true }),
}
