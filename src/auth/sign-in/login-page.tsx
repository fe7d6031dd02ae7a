import { PublicPage } from '../public-page'
import { EarlyRedirect } from '../visitor'
import { LoginFlow } from './login-flow'

export default function LoginPage() {
  return (
    <PublicPage>
      <EarlyRedirect />
      <LoginFlow />
    </PublicPage>
  )
}
