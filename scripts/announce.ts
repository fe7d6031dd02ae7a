import { usesLocalPlatform } from '../platform/serve'

/** Says where the dashboard is, and how to get in. */
export function announce(urls: { local: string[] } | null) {
  console.log(`\n  Marquelo is at ${urls?.local[0] ?? 'its address'}`)
  if (usesLocalPlatform()) {
    console.log('  Sign in as the owner:  owner@demo.test / demo1234')
    console.log('  Or as an employee:     rafi.demo / demo1234 (few rights)')
    console.log('  This is for trying out: all that is entered is lost when this program ends.\n')
  } else {
    console.log(`  It talks to the platform at ${process.env.VITE_API_ADDRESS}\n`)
  }
}
