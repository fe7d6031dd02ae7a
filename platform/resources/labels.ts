/*
 * Routes over a shop's labels, built wholly by the shared stored-record helper: a new label starts
 * active without a background colour, and searches go by name.
 */
import type { Call } from '../core/call'
import { define } from '../core/module'
import { storedRoutes } from '../core/stored'
import { type LabelRecord, showLabel } from '../records/labels'

export default define({
  routes: storedRoutes<LabelRecord>({
    path: '/v1/catalog/labels',
    table: 'labels',
    label: 'This label',
    defaults: () => ({ bg_color: null, is_active: true }),
    search: ['name'],
    show: (label, { shop }: Call) => showLabel(shop, label),
  }),
})
