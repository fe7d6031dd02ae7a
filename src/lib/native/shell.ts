/** The Android app, which shows this dashboard in a web view. */
export const shell = {
  /** The web view brings its bridge before the page starts, so a browser need not load any of it to know. */
  isActive: () => typeof window !== 'undefined' && 'androidBridge' in window,
}
