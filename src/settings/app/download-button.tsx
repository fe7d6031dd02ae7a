import { useQuery } from '@tanstack/react-query'
import { Download, ShieldAlert } from 'lucide-react'
import { Alert } from '@/ui/base/alert'
import { Button } from '@/ui/base/button'

/** Many hosts answer a missing file with a page. */
async function isPublished(path: string) {
  const answer = await fetch(path, { method: 'HEAD' })
  return answer.ok && !answer.headers.get('Content-Type')?.startsWith('text/html')
}

/** Hands out the app's package, once it lies where the release says. */
export function DownloadButton({ path }: { path: string }) {
  const check = useQuery({
    queryKey: ['app-package', path],
    queryFn: () => isPublished(path),
    retry: false,
    gcTime: 0,
    staleTime: Number.POSITIVE_INFINITY,
  })
  if (check.isError || check.data === false) {
    return (
      <div className="grid gap-2 max-sm:w-full sm:max-w-72">
        <Button size="lg" disabled>
          <Download aria-hidden />
          Not published yet
        </Button>
        <p className="text-small text-muted-text">
          The build for this version hasn't been uploaded — check back shortly.
        </p>
      </div>
    )
  }
  return (
    <Button asChild size="lg" className="max-sm:w-full">
      <a href={path} download>
        <Download aria-hidden />
        Download APK
      </a>
    </Button>
  )
}

export const InstallNote = () => (
  <Alert variant="warning" icon={ShieldAlert}>
    This app installs directly, not through the Play Store. Android will ask you to allow installs from your browser
    once — tap <strong>Settings → Allow from this source</strong>, then open the downloaded file again. Keep the same
    file source for updates, or Android will refuse to install over it.
  </Alert>
)
