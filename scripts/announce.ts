/*
 * Prints the dashboard's address and then one of two texts: the demo's sign-ins when the local
 * platform is in use, or else the address of the platform it talks to.
 */
import { ONE_TIME_CODE } from '../platform/core/one-time-code'
import { usesLocalPlatform } from '../platform/serve'

/** Says where the dashboard is, and how to get in. */
export function announce(urls: { local: string[] } | null) {
  // Ends in a slash, also where there are no URLs, so that `register` can follow it directly.
  const address = urls?.local[0] ?? '/'
  console.log(`\n  Marquelo is at ${address}`)
  if (usesLocalPlatform()) {
    console.log('  Sign in as the owner:  owner@demo.test / demo1234')
    console.log('  Or as an employee:     rafi.demo / demo1234 (few rights)')
    console.log(`  Or open your own shop: ${address}register (no code is sent: type ${ONE_TIME_CODE})`)
    console.log('  This is for trying out: all that is entered is lost when this program ends.\n')
  } else {
    console.log(`  It talks to the platform at ${process.env.VITE_API_ADDRESS}\n`)
  }
}
