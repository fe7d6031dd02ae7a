import { Fingerprint } from 'lucide-react'
import { useEffect, useState } from 'react'
import { owner } from '@/lib/native/owner'
import { Card, CardContent, CardHeader, CardTitle } from '@/ui/base/card'
import { Label } from '@/ui/base/label'
import { Switch } from '@/ui/base/switch'
import { lockPreference } from './lock-preference'

/** Nothing shows on a phone that can't recognise its owner. */
export default function AppLockSetting() {
  const [isOffered, setOffered] = useState(false)
  const [isOn, setOn] = useState(lockPreference.isOn)
  useEffect(() => {
    owner.canBeRecognised().then(setOffered)
  }, [])

  const turn = async (on: boolean) => {
    if (on && !(await owner.confirm())) return
    lockPreference[on ? 'turnOn' : 'turnOff']()
    setOn(on)
  }

  if (!isOffered) return null
  return (
    <Card>
      <CardHeader className="justify-start">
        <Fingerprint aria-hidden className="size-4 text-muted-text" />
        <CardTitle>App lock</CardTitle>
      </CardHeader>
      <CardContent className="flex items-center justify-between gap-4">
        <div className="grid gap-0.5">
          <Label htmlFor="app-lock">Require biometrics to reopen</Label>
          <p className="text-small text-muted-text">
            Ask for Face ID, fingerprint or your device PIN whenever you come back to the app.
          </p>
        </div>
        <Switch id="app-lock" checked={isOn} onCheckedChange={turn} />
      </CardContent>
    </Card>
  )
}
