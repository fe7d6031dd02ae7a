import { Smartphone } from 'lucide-react'
import { shell } from '@/lib/native/shell'
import { AppUpdateCard } from '@/shell/native/app-update-card'
import { Badge } from '@/ui/base/badge'
import { Card } from '@/ui/base/card'
import { PageHeader } from '@/ui/base/page-header'
import { release } from './app-release'
import { DownloadButton, InstallNote } from './download-button'
import { FeatureCard } from './feature-card'
import { ReleaseCard } from './release-card'

export default function DownloadAppPage() {
  const isInApp = shell.isActive()
  return (
    <>
      <PageHeader
        title="Download App"
        description="The whole dashboard on your phone — counter sales, camera scanning, courier dispatch and printing."
        breadcrumbs={[{ label: 'Dashboard', href: '/dashboard' }, { label: 'Download App' }]}
      />
      <div className="grid gap-6">
        <div className="grid gap-4">
          <Card className="flex flex-wrap items-center gap-4 p-4">
            <div className="grid size-12 shrink-0 place-items-center rounded-card bg-primary-soft text-primary-strong">
              <Smartphone aria-hidden className="size-6" />
            </div>
            <div className="min-w-0 flex-1 basis-60">
              <h2 className="flex flex-wrap items-center gap-2 text-title font-semibold text-heading">
                Marquelo for Android
                <Badge variant="info">v{release.version}</Badge>
              </h2>
              <p className="text-table text-muted-text">
                {release.sizeLabel} · {release.minAndroid}
              </p>
            </div>
            {isInApp ? <AppUpdateCard latestVersion={release.version} /> : <DownloadButton path={release.apkPath} />}
          </Card>
          {!isInApp && <InstallNote />}
        </div>
        <section className="@container grid gap-3">
          <h2 className="text-title font-semibold text-heading">What you get on the app</h2>
          <div className="grid gap-4 @xl:grid-cols-2 @4xl:grid-cols-3">
            {release.features.map((feature) => (
              <FeatureCard key={feature.title} {...feature} />
            ))}
          </div>
        </section>
        <section className="grid gap-3">
          <h2 className="text-title font-semibold text-heading">What's new</h2>
          {release.releases.map((one) => (
            <ReleaseCard key={one.version} {...one} />
          ))}
        </section>
      </div>
    </>
  )
}
