import type { LucideIcon } from 'lucide-react'

export interface Device<Name extends string> {
  value: Name
  label: string
  icon: LucideIcon
}

interface DeviceSwitchProps<Name extends string> {
  devices: Device<Name>[]
  value: Name
  onChange: (device: Name) => void
}

/** The width in which a preview is shown. */
export const DeviceSwitch = <Name extends string>({ devices, value, onChange }: DeviceSwitchProps<Name>) => (
  <div className="flex divide-x divide-border-strong overflow-hidden rounded-control border border-border-strong bg-card">
    {devices.map(({ icon: Icon, ...device }) => (
      <button
        key={device.value}
        type="button"
        aria-label={device.label}
        title={device.label}
        aria-pressed={device.value === value}
        onClick={() => onChange(device.value)}
        className="grid h-[calc(var(--control-small)-2px)] w-10 place-items-center text-muted-text outline-offset-[-2px] not-aria-pressed:hover:bg-hover aria-pressed:bg-primary-soft aria-pressed:text-primary-strong md:w-9"
      >
        <Icon aria-hidden className="size-4" />
      </button>
    ))}
  </div>
)
