/*
 * Shows a card with the name field and a choice of modules, and below it the matrix of the modules
 * chosen. The granted keys belong to the caller and change only through onChange. What is kept
 * here is the choice of modules, since one can be open with no right granted in it. That choice
 * narrows the catalogue, and the narrowed part feeds the picker, the total and the matrix.
 */
import { LayoutGrid } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import type { PermissionCatalogue } from '@/data/staff/staff'
import { Badge } from '@/ui/base/badge'
import { Button } from '@/ui/base/button'
import { Card, CardDescription, CardTitle } from '@/ui/base/card'
import { EmptyState } from '@/ui/base/empty-state'
import { Field } from '@/ui/base/field'
import { MultiCombobox } from '@/ui/picker/multi-combobox'
import { countText } from '@/ui/table/labels'
import { catalogueOfModules, moduleKeys, modulesInUse } from './permission-keys'
import { PermissionMatrix } from './permission-matrix'
import { useRolesCopy } from './roles-copy'

interface RolePermissionEditorProps {
  hierarchy: PermissionCatalogue
  /** The granted keys. */
  permissions: string[]
  onChange: (permissions: string[]) => void
  title: string
  description: string
  headerRight?: ReactNode
  nameField: ReactNode
}

/** What a role is called, the modules that it works with, and what it may do in them. */
export function RolePermissionEditor({
  hierarchy,
  permissions,
  onChange,
  title,
  description,
  headerRight,
  nameField,
}: RolePermissionEditorProps) {
  const copy = useRolesCopy()
  // Worked out once, on mounting, so later changes to the rights don't close a module. If
  // sales.view is the only key held, sales starts open, and unchecking that key leaves its card in
  // place for another choice.
  const [chosen, setChosen] = useState(() => modulesInUse(hierarchy, permissions))
  // Chosen names that the catalogue lacks fall away here, and the modules stand in the catalogue's
  // order, not in the order of choosing.
  const shown = catalogueOfModules(hierarchy, chosen)
  // All modules go into one call, so a key that two of them share counts once. This is the total
  // in the badge and also the list that selecting all grants.
  const available = moduleKeys(...Object.values(shown))
  const hasModules = Object.keys(shown).length > 0

  const choose = (modules: string[]) => {
    setChosen(modules)
    // Built from the new list, because chosen and shown keep their old values until the next
    // render. If sales is dropped and staff stays, kept is ['staff.view'], and sales.view is
    // filtered out of the rights. Adding a module grants nothing, since the filter can only
    // remove.
    const kept = moduleKeys(...Object.values(catalogueOfModules(hierarchy, modules)))
    onChange(permissions.filter((key) => kept.includes(key)))
  }
  return (
    <>
      <Card>
        <header className="flex items-start justify-between gap-3 px-4 pt-3.5 pb-2">
          <div className="min-w-0">
            <CardTitle>{title}</CardTitle>
            <CardDescription>{description}</CardDescription>
          </div>
          {headerRight}
        </header>
        <div className="grid grid-cols-1 gap-x-5 gap-y-4 px-4 pt-2 pb-4 md:grid-cols-2">
          {nameField}
          <Field label={copy.modules}>
            <MultiCombobox
              options={Object.entries(hierarchy).map(([value, { label }]) => ({ value, label }))}
              value={Object.keys(shown)}
              onChange={choose}
              placeholder={copy.modulesPlaceholder}
              searchPlaceholder={copy.searchModules}
            />
          </Field>
        </div>
        {hasModules && (
          <footer className="flex items-center gap-2 border-t px-4 py-2.5">
            <Badge variant="secondary" className="mr-auto tabular-nums">
              {`${countText(permissions.length)} / ${countText(available.length)} ${copy.granted}`}
            </Badge>
            <Button variant="outline" size="sm" onClick={() => onChange(available)}>
              {copy.selectAll}
            </Button>
            <Button variant="outline" size="sm" disabled={permissions.length === 0} onClick={() => onChange([])}>
              {copy.clearAll}
            </Button>
          </footer>
        )}
      </Card>
      {hasModules ? (
        <>
          <h2 className="mt-5 mb-2.5 font-medium text-pretty">{copy.permissionsDescription}</h2>
          <PermissionMatrix hierarchy={shown} selected={permissions} onChange={onChange} />
        </>
      ) : (
        Object.keys(hierarchy).length > 0 && (
          <EmptyState
            icon={LayoutGrid}
            title={copy.noModulesTitle}
            description={copy.noModulesDescription}
            className="mt-4"
          />
        )
      )}
    </>
  )
}
