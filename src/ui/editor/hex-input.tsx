import { type ComponentPropsWithRef, useState } from 'react'
import { Input } from '@/ui/base/input'
import { cn } from '@/ui/cn'
import { isColor, storedHex } from './color'

interface HexInputProps extends Omit<ComponentPropsWithRef<'input'>, 'value' | 'onChange'> {
  value: string
  onChange: (color: string) => void
}

/** A colour as text. Half a colour stays in the field; left there, it gives way to the last whole one. */
export function HexInput({ value, onChange, className, ...props }: HexInputProps) {
  const [typed, setTyped] = useState<string | null>(null)
  return (
    <Input
      {...props}
      spellCheck={false}
      autoComplete="off"
      maxLength={9}
      value={typed ?? storedHex(value).toUpperCase()}
      onChange={({ target }) => {
        setTyped(target.value)
        const color = `#${target.value.trim().replace(/^#/, '')}`
        if (isColor(color)) onChange(storedHex(color))
      }}
      onBlur={() => setTyped(null)}
      className={cn('px-2 font-mono text-table uppercase', className)}
    />
  )
}
