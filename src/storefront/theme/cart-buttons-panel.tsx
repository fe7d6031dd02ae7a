/*
 * Edits the look and wording of the shop's buttons: style, corners, the label for adding to the
 * cart and the name of the cart. It holds no state; what is shown comes from the theme passed in,
 * and each control reports just its own setting. The previews are drawn from that same theme, so
 * they follow its other settings too.
 */
import { Scan, SquareMousePointer } from 'lucide-react'
import { DEFAULT_WORDING, type Option } from '@/data/storefront/theme-vocabularies'
import { Card } from '@/ui/base/card'
import { Field } from '@/ui/base/field'
import { Input } from '@/ui/base/input'
import { buttonLook } from '../panels/button-look'
import { PickerSheet } from '../panels/picker-sheet'
import type { ThemeEditorProps } from '../panels/theme-editor-props'

/**
 * Kept as literal types, so that each value fits the style setting and `buttonLook` without a
 * cast.
 */
const STYLES = [
  { value: 'solid', label: 'Solid' },
  { value: 'gradient', label: 'Gradient' },
  { value: 'soft', label: 'Soft tint' },
  { value: 'outline', label: 'Outline' },
] as const

/**
 * The values are CSS lengths, stored as they stand and also used as the radius of the previews.
 * Changing one would make themes that store the old length show as custom.
 */
const CORNERS: Option[] = [
  { value: '2px', label: 'Sharp' },
  { value: '8px', label: 'Rounded' },
  { value: '999px', label: 'Pill' },
]

export function CartButtonsPanel({ value, onChange }: ThemeEditorProps) {
  // The usual wording in the theme's language, used only as placeholders. It shows while a field
  // is empty and is not written into the theme.
  const usual = DEFAULT_WORDING[value.language]
  // Undefined when the stored radius is none of the three. A theme with "12px" is then described
  // as "Custom (12px)" and keeps that radius until a corner is picked.
  const corners = CORNERS.find((option) => option.value === value.radius_sm)
  return (
    <>
      <PickerSheet
        title="Button style"
        description={STYLES.find((style) => style.value === value.button_style)?.label ?? ''}
        hint="Applies to every primary button — add to cart, hero, checkout."
        icon={SquareMousePointer}
        value={value.button_style}
        options={STYLES.map((style) => ({
          ...style,
          preview: (
            <span className="block py-1.5 text-center text-table font-semibold" style={buttonLook(value, style.value)}>
              {style.label}
            </span>
          ),
        }))}
        onChange={(button_style) => onChange({ button_style })}
      />
      <PickerSheet
        title="Button corners"
        description={corners?.label ?? `Custom (${value.radius_sm})`}
        hint="Also rounds inputs, badges and the search box."
        icon={Scan}
        columns={3}
        value={value.radius_sm}
        options={CORNERS.map((option) => ({
          ...option,
          preview: <span className="block h-7" style={{ background: value.thread, borderRadius: option.value }} />,
        }))}
        onChange={(radius_sm) => onChange({ radius_sm })}
      />
      <Card className="grid gap-3.5 p-3">
        <Field label="Add to cart button" hint="On every product card and product page.">
          <Input
            maxLength={60}
            value={value.action_label}
            placeholder={usual.action_label}
            onChange={(event) => onChange({ action_label: event.target.value })}
          />
        </Field>
        <Field label="Cart name" hint="The cart panel's title — bag, basket, cart.">
          <Input
            maxLength={60}
            value={value.cart_term}
            placeholder={usual.cart_term}
            onChange={(event) => onChange({ cart_term: event.target.value })}
          />
        </Field>
      </Card>
      <p className="text-table text-pretty text-muted-text">
        Button colour follows your brand colour. The hero button's own text lives with the hero, under Storefront →
        Pages.
      </p>
    </>
  )
}
