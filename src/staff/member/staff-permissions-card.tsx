import { permissionLabel } from '@/data/staff/staff-wording'
import { Badge } from '@/ui/base/badge'
import { Card, CardContent, CardHeader, CardTitle } from '@/ui/base/card'
import { countText } from '@/ui/table/labels'
import { permissionGroups } from './permission-groups'

/** What a member may do after all: what the roles give, less what was taken away. */
export const StaffPermissionsCard = ({ permissions }: { permissions: string[] }) => (
  <Card>
    <CardHeader>
      <CardTitle>Permissions</CardTitle>
      <Badge variant="secondary">{`${countText(permissions.length)} granted`}</Badge>
    </CardHeader>
    <CardContent className="grid gap-4">
      {permissions.length === 0 && (
        <p className="text-table text-muted-text">
          This person holds no abilities — they can sign in, but every screen is closed to them.
        </p>
      )}
      {permissionGroups(permissions).map(({ name, keys }) => (
        <section key={name}>
          <h3 className="text-label font-semibold tracking-[0.06em] text-muted-text uppercase">
            {name} · {countText(keys.length)}
          </h3>
          <div className="mt-1.5 flex flex-wrap gap-1.5">
            {keys.map((key) => (
              <Badge key={key} variant="outline" title={key}>
                {permissionLabel(key)}
              </Badge>
            ))}
          </div>
        </section>
      ))}
    </CardContent>
  </Card>
)
