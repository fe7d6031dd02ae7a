import { useQueryClient } from '@tanstack/react-query'
import { RotateCw } from 'lucide-react'
import { Component, type ReactNode } from 'react'
import { reportClientError } from '@/lib/client-errors'
import { Button } from '@/ui/base/button'

interface BoundaryProps {
  children: ReactNode
  name: string
  onRetry: () => unknown
}

class Boundary extends Component<BoundaryProps, { failed: boolean }> {
  override state = { failed: false }
  static getDerivedStateFromError = () => ({ failed: true })

  override componentDidCatch(error: unknown) {
    reportClientError(error, `frame: ${this.props.name}`)
  }

  private retry = async () => {
    await this.props.onRetry()
    this.setState({ failed: false })
  }

  override render() {
    if (!this.state.failed) return this.props.children
    const label = `${this.props.name} could not be shown. Try again`
    return (
      <Button variant="ghost" size="icon" aria-label={label} onClick={this.retry}>
        <RotateCw aria-hidden />
      </Button>
    )
  }
}

/** A part of the frame that fails by itself: one odd answer must not take the whole page away. */
export function FramePart({ name, reads, children }: { name: string; reads: string[]; children: ReactNode }) {
  const cache = useQueryClient()
  // Drawn again with the same answer it would only fail again.
  const readAgain = () => cache.resetQueries({ predicate: ({ queryKey }) => reads.includes(String(queryKey[0])) })
  return (
    <Boundary name={name} onRetry={readAgain}>
      {children}
    </Boundary>
  )
}
