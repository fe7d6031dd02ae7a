import { UserRound } from 'lucide-react'
import type { Me } from '@/lib/me'
import { cn } from '@/ui/cn'

interface UserAvatarProps {
  user?: Pick<Me['user'], 'name' | 'avatar_url'>
  className?: string
}

export const UserAvatar = ({ user, className }: UserAvatarProps) => {
  const shape = cn('size-8 shrink-0 rounded-full', className)
  if (user?.avatar_url)
    return <img src={user.avatar_url} alt={user.name || 'Avatar'} className={cn(shape, 'object-cover')} />
  return (
    <span aria-hidden className={cn(shape, 'grid place-items-center bg-secondary text-muted-text')}>
      <UserRound className="size-1/2" />
    </span>
  )
}
