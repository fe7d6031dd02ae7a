import { useState } from 'react'
import { useRegisters } from '@/data/counter/registers'
import { LoadFailed } from '@/ui/base/load-failed'
import { Combobox } from '@/ui/picker/combobox'
import { NewRegisterDialog } from './new-register-dialog'

interface RegisterSelectProps {
  /** The register's id; empty for none. */
  value: string
  onChange: (registerId: string) => void
  className?: string
  id?: string
}

/** One of the counters in use, or a new one. */
export function RegisterSelect({ value, onChange, ...field }: RegisterSelectProps) {
  const [creating, setCreating] = useState(false)
  const registers = useRegisters()
  if (registers.isLoadingError) {
    return <LoadFailed form="notice" what="Registers" read={registers} />
  }
  const active = registers.data?.data.filter((register) => register.is_active) ?? []
  return (
    <>
      <Combobox
        {...field}
        options={active.map(({ id, name, code }) => ({ value: String(id), label: code ? `${name} · ${code}` : name }))}
        value={value}
        onChange={onChange}
        loading={registers.isLoading}
        placeholder="Select a register"
        onCreateNew={() => setCreating(true)}
        createLabel="New register"
      />
      <NewRegisterDialog open={creating} onOpenChange={setCreating} onCreated={({ id }) => onChange(String(id))} />
    </>
  )
}
