import { AppDownloadButton } from '@/shell/native/app-download-button'
import { PublicPage } from '../public-page'
import { EarlyRedirect } from '../visitor'
import { RegisterFlow } from './register-flow'

export default function RegisterPage() {
  return (
    <PublicPage>
      <EarlyRedirect />
      <RegisterFlow />
      <AppDownloadButton />
    </PublicPage>
  )
}
