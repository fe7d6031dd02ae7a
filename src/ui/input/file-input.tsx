import { FileUp } from 'lucide-react'
import { type ComponentPropsWithRef, useState } from 'react'
import { fieldClass } from '@/ui/base/input'
import { cn } from '@/ui/cn'

interface FileInputProps extends Omit<ComponentPropsWithRef<'input'>, 'type' | 'value' | 'onChange'> {
  /** Answers whether the file can be used; another one leaves the field empty. */
  onChoose: (file: File | null) => boolean
}

/** A field for one file. The browser's own lies over it unseen, so that it also takes what is dropped there. */
export function FileInput({ onChoose, className, ...props }: FileInputProps) {
  const [name, setName] = useState<string>()
  return (
    <div
      className={cn(
        fieldClass,
        'relative flex h-control items-center gap-2 has-[input:focus-visible]:border-primary has-[input:focus-visible]:ring-[3px] has-[input:focus-visible]:ring-primary/22',
        'has-[input:disabled]:border-border has-[input:disabled]:bg-muted has-[input:disabled]:text-muted-text has-[input:enabled:hover]:bg-muted',
        className,
      )}
    >
      <FileUp aria-hidden className="size-4 shrink-0 text-muted-text" />
      <span aria-hidden className={cn('min-w-0 truncate', !name && 'text-muted-text')}>
        {name ?? 'Choose a file'}
      </span>
      <input
        {...props}
        type="file"
        onChange={({ target }) => {
          const file = target.files?.[0] ?? null
          const isGood = onChoose(file)
          if (!isGood) target.value = ''
          setName(isGood ? file?.name : undefined)
        }}
        className="absolute inset-0 cursor-pointer opacity-0 file:cursor-pointer disabled:cursor-not-allowed"
      />
    </div>
  )
}
