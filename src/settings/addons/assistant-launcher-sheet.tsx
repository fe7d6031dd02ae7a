import { LoaderCircle } from 'lucide-react'
import { tellFailure } from '@/data/lost-answer'
import { useSettings, useUpdateSettings } from '@/data/settings/settings'
import { toast } from '@/lib/toast'
import { LoadFailed } from '@/ui/base/load-failed'
import { Switch } from '@/ui/base/switch'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { Sheet, SheetContent, SheetHeader, SheetTitle } from '@/ui/overlay/sheet'

/** Whether the assistant's bubble floats over the pages. */
export function AssistantLauncherSheet({ open, onOpenChange }: OverlayProps) {
  const settings = useSettings()
  const update = useUpdateSettings()
  const save = (isShown: boolean) =>
    update.mutate(
      { assistant_show_launcher: isShown },
      {
        onSuccess: () => toast.success(isShown ? 'Chat head is back on the dashboard.' : 'Chat head hidden.'),
        onError: (error) => tellFailure(error, 'That setting could not be saved.'),
      },
    )
  return (
    <Sheet open={open} onOpenChange={onOpenChange}>
      <SheetContent aria-describedby={undefined}>
        <SheetHeader>
          <SheetTitle>AI assistant</SheetTitle>
        </SheetHeader>
        {settings.isLoadingError ? (
          <LoadFailed form="notice" what="This setting" read={settings} />
        ) : (
          <div className="flex items-start justify-between gap-4 rounded-control border p-3">
            <div>
              <p className="font-medium text-heading">Floating chat head</p>
              <p className="text-small text-muted-text">
                The draggable bubble in the corner. Turn it off and the assistant stays reachable from the header icon —
                nothing is uninstalled.
              </p>
            </div>
            {settings.isPending || update.isResting ? (
              <LoaderCircle aria-label="Saving" className="size-5 shrink-0 animate-spin text-muted-text" />
            ) : (
              <Switch
                aria-label="Show the floating chat head"
                checked={settings.data?.data.assistant_show_launcher ?? true}
                onCheckedChange={save}
              />
            )}
          </div>
        )}
      </SheetContent>
    </Sheet>
  )
}
