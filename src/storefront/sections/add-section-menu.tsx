import { Plus } from 'lucide-react'
import type { SectionDefinition } from '@/data/storefront/section-types'
import { Button } from '@/ui/base/button'
import { DropdownMenu, DropdownMenuContent, DropdownMenuItem, DropdownMenuTrigger } from '@/ui/base/dropdown-menu'
import { sectionIcon } from './section-icons'

interface AddSectionMenuProps {
  types: SectionDefinition[]
  onAdd: (type: string) => void
}

export const AddSectionMenu = ({ types, onAdd }: AddSectionMenuProps) => (
  <DropdownMenu>
    <DropdownMenuTrigger>
      <Button variant="outline" disabled={types.length === 0} className="justify-self-start">
        <Plus aria-hidden />
        {types.length ? 'Add section' : 'Every section already added'}
      </Button>
    </DropdownMenuTrigger>
    <DropdownMenuContent align="start" className="w-72">
      {types.map(({ type, label, description }) => {
        const Icon = sectionIcon(type)
        return (
          <DropdownMenuItem key={type} onClick={() => onAdd(type)} className="items-start">
            <Icon aria-hidden className="mt-0.5" />
            <span>
              <span className="block font-medium text-heading">{label}</span>
              <span className="block text-pretty text-muted-text">{description}</span>
            </span>
          </DropdownMenuItem>
        )
      })}
    </DropdownMenuContent>
  </DropdownMenu>
)
