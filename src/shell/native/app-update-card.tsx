import { useQuery } from '@tanstack/react-query'
import { CircleCheck, Download } from 'lucide-react'
import { useState } from 'react'
import { appReturns } from '@/lib/native/app'
import {
  type AppRelease,
  canInstallUpdates,
  downloadAndInstall,
  installedVersionName,
  openInstallSettings,
  pendingUpdate,
} from '@/lib/native/update'
import { toast } from '@/lib/toast'
import { Button } from '@/ui/base/button'

interface AppUpdateCardProps {
  /** Shown when nothing better is known. */
  latestVersion: string
  /** A release that was already found. */
  update?: AppRelease
}

/** Says whether the Android app is up to date, and brings the newer one. */
export function AppUpdateCard({ latestVersion, update }: AppUpdateCardProps) {
  const check = useQuery({
    queryKey: ['app-update'],
    queryFn: async () => {
      const [release, installed] = await Promise.all([pendingUpdate(), installedVersionName()])
      return { release, installed }
    },
    enabled: !update,
    retry: false,
    gcTime: 0,
    // A check without network would take away the download that it finds running.
    refetchOnWindowFocus: false,
    refetchOnReconnect: false,
  })
  const release = update ?? check.data?.release
  if (release) return <AvailableUpdate key={release.build} release={release} />
  if (check.isPending) return <p className="text-muted-text">Checking for updates…</p>
  return (
    <p className="flex items-center gap-2 text-heading">
      <CircleCheck aria-hidden className="size-4 shrink-0 text-success" />
      You're up to date · v{check.data?.installed ?? latestVersion}
    </p>
  )
}

function AvailableUpdate({ release }: { release: AppRelease }) {
  const [percent, setPercent] = useState<number | null>(null)

  const install = async () => {
    try {
      if (!(await canInstallUpdates())) {
        toast.info('Allow Marquelo to install apps, then tap Update again')
        await openInstallSettings()
        return
      }
      setPercent(0)
      await downloadAndInstall(release.address, setPercent)
      setPercent(100)
      // The installer is on screen now. Whoever comes back here has declined it.
      await appReturns()
    } catch {
      toast.error('Could not download the update')
    }
    setPercent(null)
  }

  if (percent !== null) return <DownloadProgress version={release.version} percent={percent} />
  return (
    <div className="grid w-full max-w-80 gap-2 text-center">
      <Button size="lg" onClick={install}>
        <Download aria-hidden />
        Update to v{release.version}
      </Button>
      <p className="text-small text-muted-text">Android will ask you to confirm the install.</p>
    </div>
  )
}

const DownloadProgress = ({ version, percent }: { version: string; percent: number }) => (
  <div className="grid w-full max-w-80 gap-2">
    <p className="flex justify-between gap-3">
      Downloading v{version}
      <span className="tabular-nums">{percent}%</span>
    </p>
    <div
      role="progressbar"
      aria-label={`Downloading v${version}`}
      aria-valuenow={percent}
      className="h-2 overflow-hidden rounded-full bg-secondary"
    >
      <div className="h-full rounded-full bg-primary transition-[width]" style={{ width: `${percent}%` }} />
    </div>
  </div>
)
