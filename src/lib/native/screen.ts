import { registerPlugin } from '@capacitor/core'

const statusBar = registerPlugin<{ setStyle(options: { style: 'DEFAULT' }): Promise<void> }>('StatusBar')
const splash = registerPlugin<{ hide(): Promise<void> }>('SplashScreen')
const keyboard = registerPlugin<{ setScroll(options: { isDisabled: boolean }): Promise<void> }>('Keyboard')

/** Hands the phone's screen over to the page. What this phone can't do, it leaves as it is. */
export const openScreen = () =>
  Promise.allSettled([
    statusBar.setStyle({ style: 'DEFAULT' }),
    splash.hide(),
    // A field must stay reachable while the keyboard covers half of the page.
    keyboard.setScroll({ isDisabled: false }),
  ])
