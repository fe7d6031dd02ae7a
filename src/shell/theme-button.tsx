import { Moon, Sun } from 'lucide-react'
import { Button } from '@/ui/base/button'
import { useTheme } from '@/ui/theme'

export const ThemeButton = () => (
  <Button variant="ghost" size="icon" aria-label="Toggle dark mode" onClick={useTheme().toggle}>
    <Sun aria-hidden className="dark:hidden" />
    <Moon aria-hidden className="hidden dark:block" />
  </Button>
)
