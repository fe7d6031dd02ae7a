/*
 * Drives the product form in a real browser against a demo platform, from the first key to the
 * stored record. Most tests open a stored product with `openForm`, or start on the page for new
 * ones, then type and press as a user would. Calls made directly with `post` and `put` play a
 * colleague or a customer who acts while the form is open. The outcome is read in three places: on
 * the screen, in the record fetched again, and in the request bodies the platform has noted.
 */
import type { Platform } from 'platform/platform'
import { attributes } from 'platform/records/attributes'
import { products } from 'platform/resources/products'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import type { Product } from '@/data/catalogue/products'
import { get, post, put } from '@/lib/api'
import { navigate } from '@/lib/navigation'

/**
 * Takes the first hit of a search, so the code or name has to single out one product.
 */
const findProduct = async (code: string) =>
  (await get<{ data: Product[] }>(`/v1/catalog/products?q=${encodeURIComponent(code)}`)).data[0]

/** Opens the form of one of the demo shop's products; "TSH-BAS" is a T-shirt in three colours and three sizes. */
async function openForm(code: string, options: Parameters<typeof visit>[1] = {}) {
  // The id is not known beforehand. The visit begins on the page for new products, the product is
  // looked up, and only then does the form move to it.
  const visited = await visit('/dashboard/products/new', options)
  const product = await findProduct(code)
  navigate(`/dashboard/products/detail/edit?id=${product.id}`)
  // Waits until the stored values have arrived. Typing earlier could be lost when the form fills
  // itself.
  await expect.element(visited.screen.getByRole('textbox', { name: 'Product Name' })).toHaveValue(product.name)
  return { ...visited, product }
}

/**
 * The exact name matters: "Red / L" would otherwise match "Red / XL" or others that contain it.
 */
const rowOf = (name: string) => page.getByRole('group', { name, exact: true }).first()
/**
 * The call is written as method and path, such as "PUT /v1/catalog/products/7", and the bodies
 * come in the order in which they were sent.
 */
const bodies = (platform: Platform, call: string) =>
  platform.requests.filter((request) => request.call === call).map((request) => request.body)

test('variants keep their ids, prices and true stock while others come, go and change', async () => {
  const { screen, platform, product: shirt } = await openForm('TSH-BAS')
  // Keyed by name, since the test compares stored variants with those of the same name after the
  // save.
  const before = new Map(shirt.variants.map((variant) => [variant.name, variant]))

  // Typed in lower case, yet the new rows are called "Green", after the attribute's own value.
  await screen.getByRole('combobox', { name: 'Color' }).fill('green')
  await userEvent.keyboard('{Enter}')
  await screen.getByRole('button', { name: 'Remove XL', exact: true }).click()
  await rowOf('Blue / L').getByRole('textbox', { name: 'Selling Price' }).fill('480')
  for (const size of ['M', 'L']) {
    // New rows begin without a price, and the form refuses to save until they have one.
    await rowOf(`Green / ${size}`).getByRole('textbox', { name: 'Selling Price' }).fill('460')
  }
  // Five have come in. Meanwhile somebody buys one.
  const sold = before.get('Red / M')
  await rowOf('Red / M')
    .getByRole('textbox', { name: 'Current Stock' })
    .fill(String((sold?.stock ?? 0) + 5))
  // This goes past the form, which still shows the old stock plus 5.
  await post(`/v1/catalog/products/${shirt.id}/adjust-stock`, {
    product_variant_id: sold?.id,
    type: 'out',
    quantity: 1,
  })
  await screen.getByRole('button', { name: 'Save Changes' }).click()
  // The question names each variant that would go with the units it still has, in the order of the
  // colours.
  const gone = ['Red', 'Blue', 'Black'].map((color) => `${color} / XL (${before.get(`${color} / XL`)?.stock})`)
  await expect.element(screen.getByRole('alertdialog')).toHaveTextContent(gone.join(', '))
  await screen.getByRole('button', { name: 'Save anyway' }).click()
  await expect.element(screen.getByText('Product updated')).toBeVisible()

  const after = await findProduct('TSH-BAS')
  // The stored rows keep their order and the new colour comes last. Only the one row whose price
  // was typed differs from 450.00.
  expect(after.variants.map(({ name, price }) => `${name} ${price}`)).toEqual([
    'Red / M 450.00',
    'Red / L 450.00',
    'Blue / M 450.00',
    'Blue / L 480.00',
    'Black / M 450.00',
    'Black / L 450.00',
    'Green / M 460.00',
    'Green / L 460.00',
  ])
  // The first six are the variants that were there before. The two green ones have nothing to be
  // compared with.
  for (const { id, name, stock, image, sku } of after.variants.slice(0, 6)) {
    const was = before.get(name)
    // The difference is what counts, not the typed figure. With 10 in stock, 15 is typed, one is
    // sold and 9 remain; the save adds the 5 and leaves 14, which is 4 more than before.
    expect({ id, stock, image, sku }).toEqual({
      id: was?.id,
      stock: (was?.stock ?? 0) - (was === sold ? -4 : 0),
      image: was?.image,
      sku: was?.sku,
    })
  }
  // Confirming the question must not send the product a second time.
  expect(bodies(platform, `PUT /v1/catalog/products/${shirt.id}`)).toHaveLength(1)
})

test('two people in one form keep each other’s work', async () => {
  // The list is rebuilt without stock, so the colleague's request says nothing about units.
  const { screen, product: shirt } = await openForm('TSH-BAS')
  // A colleague stores a new size with 25 units, and raises a price.
  const [first, ...others] = shirt.variants.map(({ id, name, attributes, price }) => ({
    id,
    name,
    attributes,
    price: Number(price),
  }))
  const added = { name: 'Red / 42', attributes: { Color: 'Red', Size: '42' }, price: 460, stock: 25 }
  // All the others go along, because a variant missing from this list would be removed.
  await put(`/v1/catalog/products/${shirt.id}`, { variants: [{ ...first, price: 499 }, ...others, added] })

  await screen.getByRole('textbox', { name: 'Short Description' }).fill('Soft cotton')
  await screen.getByRole('button', { name: 'Save Changes' }).click()
  await expect.element(screen.getByText('Product updated')).toBeVisible()
  const after = await findProduct('TSH-BAS')
  expect(after.short_description).toBe('Soft cotton')
  // The form was opened before the colleague's change and knows neither the new price nor the new
  // size. Saving a description must not bring back the old price, nor remove "Red / 42" because
  // the form does not list it.
  expect(after.variants.map(({ name, price, stock }) => [name, price, stock])).toEqual([
    ...shirt.variants.map(({ name, price, stock }, place) => [name, place === 0 ? '499.00' : price, stock]),
    ['Red / 42', '460.00', 25],
  ])
})

test('whoever changes a size that a colleague has removed is told', async () => {
  const { screen, product: shirt } = await openForm('TSH-BAS')
  await rowOf('Red / L').getByRole('textbox', { name: 'Selling Price' }).fill('470')
  // Leaving "Red / L" out of the list is what removes it on the server.
  const variants = shirt.variants
    .filter(({ name }) => name !== 'Red / L')
    .map(({ id, name, price }) => ({ id, name, price }))
  await put(`/v1/catalog/products/${shirt.id}`, { variants })
  await screen.getByRole('button', { name: 'Save Changes' }).click()
  // Both messages are expected: the rest of the product is saved, and the price typed for the
  // missing size is reported instead of being dropped in silence.
  await expect.element(screen.getByText('Somebody has removed “Red / L” meanwhile.')).toBeVisible()
  await expect.element(screen.getByText('Product updated')).toBeVisible()
})

// The costs are compared as amounts, so "210" and "210.00" count as the same. Where they differ,
// no single figure would be right for the simple product and the field stays empty.
test.each([
  ['what all variations cost', ['210', '210.00'], '210.00'],
  ['no cost where they differ', ['210', '230'], ''],
])('a product that becomes simple again takes %s', async (_, costs, cost) => {
  const { screen } = await visit('/dashboard/products/new')
  const variants = costs.map((cost_price, at) => ({
    name: `S${at}`,
    attributes: { Size: `S${at}` },
    price: 900,
    cost_price,
  }))
  const input = { name: 'Shoe', product_type: 'variable', price: 0, variants }
  const { data: shoe } = await post<{ data: Product }>('/v1/catalog/products', input)
  navigate(`/dashboard/products/detail/edit?id=${shoe.id}`)
  await screen.getByRole('button', { name: 'Simple' }).click()
  // Switching to a simple product discards its variations, so the form asks first.
  await screen.getByRole('button', { name: 'Remove & switch' }).click()
  await expect.element(screen.getByRole('textbox', { name: 'Cost Price' })).toHaveValue(cost)
})

// A simple product with units becomes a variable one with a single row that takes only 10 of them.
// The test follows what happens to the rest.
test('units that nobody has divided among the sizes leave the stock only when that is wanted', async () => {
  const { screen, product: towel } = await openForm('GAM-COT')
  const save = screen.getByRole('button', { name: 'Save Changes' })
  const question = screen.getByRole('alertdialog')
  await screen.getByRole('button', { name: 'Variable' }).click()
  await screen.getByRole('button', { name: 'Add a blank variation' }).click()
  await rowOf('Default').getByRole('textbox', { name: 'Selling Price' }).fill('180')
  await rowOf('Default').getByRole('textbox', { name: 'Current Stock' }).fill('10')
  // With 150 in stock and 10 in the row, this would read "140 of 150".
  await expect.element(screen.getByText(`${towel.stock - 10} of ${towel.stock} in stock not yet divided`)).toBeVisible()

  await save.click()
  await expect.element(question).toHaveTextContent(`${towel.stock - 10} units not yet divided`)
  // Somebody buys one while the question is open: it comes back with the new figure.
  await post(`/v1/catalog/products/${towel.id}/adjust-stock`, { type: 'out', quantity: 1 })
  await question.getByRole('button', { name: 'Save anyway' }).click()
  // The first consent was given for a figure that no longer holds. With 150 in stock it was 140;
  // after the sale it is 139, and the question has to be answered anew.
  await expect.element(question).toHaveTextContent(`${towel.stock - 11} units not yet divided`)
  // Only the sale has changed the stock so far, which proves that the first "Save anyway" stored
  // nothing.
  expect((await findProduct('GAM-COT')).stock).toBe(towel.stock - 1)
  await question.getByRole('button', { name: 'Save anyway' }).click()
  await expect.element(screen.getByText('Product updated')).toBeVisible()
  // After the second consent the product has just the 10 units of its row; the undivided ones have
  // left the stock.
  expect(await findProduct('GAM-COT')).toMatchObject({ stock: 10, variants: [{ name: 'Default', stock: 10 }] })
})

// The first column completes the test's title, the second prepares the platform before the page
// opens. Without the shop's attributes, the form has only the variants themselves to learn colours
// and sizes from.
test.each([
  ['', () => {}],
  [
    ', also in a shop that has deleted its attributes',
    ({ world }: Platform) => {
      const table = attributes([...world.shops.values()][0])
      for (const { id } of table.all()) table.remove(id)
    },
  ],
])('a choice that is taken back brings the stored variants back%s', async (_, before) => {
  const { screen } = await openForm('TSH-BAS', { before })
  const price = () => rowOf('Red / L').getByRole('textbox', { name: 'Selling Price' })
  await price().fill('470')
  await screen.getByRole('button', { name: 'Remove L', exact: true }).click()
  // The row has to be gone first; otherwise the last check could pass on a row that was never
  // removed.
  await expect.element(rowOf('Red / L')).not.toBeInTheDocument()
  await screen.getByRole('combobox', { name: 'Size' }).fill('L')
  await userEvent.keyboard('{Enter}')
  // The row returns with the price typed before its removal, not with the stored 450.00, and now
  // shows two decimals.
  await expect.element(price()).toHaveValue('470.00')
})

test('a size may be called like the id of another one', async () => {
  const { screen } = await visit('/dashboard/products/new')
  const variants = [{ name: 'S', attributes: { Size: 'S' }, price: 900 }]
  const input = { name: 'Shoe', product_type: 'variable', price: 0, variants }
  const { data: shoe } = await post<{ data: Product }>('/v1/catalog/products', input)
  navigate(`/dashboard/products/detail/edit?id=${shoe.id}`)
  // The new size gets the id of the stored variant as its name. If rows were told apart by bare id
  // or bare name, the two would be taken for one.
  const size = String(shoe.variants[0].id)
  await screen.getByRole('combobox', { name: 'Size' }).fill(size)
  await userEvent.keyboard('{Enter}')
  await expect.element(rowOf(size)).toBeVisible()
  await screen.getByRole('button', { name: 'Remove S', exact: true }).first().click()
  await expect.element(rowOf('S')).not.toBeInTheDocument()
  // Removing "S" takes away the stored row alone. The new one must be left, and only once.
  expect(screen.getByRole('group', { name: size, exact: true }).elements()).toHaveLength(1)
})

// Goes through two kinds of refusal, first by the form's own checks and then by the server, and
// afterwards through the ways out of a form with unsaved changes.
test('a refused save keeps everything, shows the faults, and leaving asks', async () => {
  const { screen, address } = await openForm('TSH-BAS')
  const sku = () => rowOf('Blue / M').getByRole('textbox', { name: 'SKU' })
  // The last of the rows is chosen, so its fault is also told in a notice and not just at the
  // field.
  await rowOf('Black / XL').getByRole('textbox', { name: 'Selling Price' }).fill('')
  await screen.getByRole('button', { name: 'Save Changes' }).click()
  await expect.element(screen.getByText('Variation "Black / XL" needs a valid price (discount ≤ price)')).toBeVisible()
  await expect.element(rowOf('Black / XL').getByText('Enter a valid price')).toBeVisible()
  await rowOf('Black / XL').getByRole('textbox', { name: 'Selling Price' }).fill('450')

  // This SKU belongs to another product. Only the server can know that, and its answer has to find
  // the way to the right row.
  await sku().fill('POL-CLS')
  await screen.getByRole('button', { name: 'Save Changes' }).click()
  await expect.element(rowOf('Blue / M').getByText('The SKU POL-CLS is in use already.')).toBeVisible()
  await expect.element(sku()).toHaveValue('POL-CLS')
  // The focus moves to the refused field, so the user need not search through the rows.
  await expect.element(sku()).toHaveFocus()

  await screen.getByRole('link', { name: 'Cancel' }).click()
  // "Cancel" in the question means staying, so the address has to be that of the form still.
  await screen.getByRole('alertdialog').getByRole('button', { name: 'Cancel' }).click()
  expect(address()).toContain('/detail/edit')
  await screen.getByRole('link', { name: 'Back' }).click()
  await screen.getByRole('button', { name: 'Discard' }).click()
  // Polled, since the address changes only some time after the click.
  await expect.poll(address).toMatch(/detail\?id=/)
})

test('a new product fills itself until somebody types', async () => {
  const { screen, platform } = await visit('/dashboard/products/new')
  const field = (name: string | RegExp) => screen.getByRole('textbox', { name })
  await field('Product Name').fill('Blue Mug')
  await expect.element(field('URL Slug')).toHaveValue('blue-mug')
  // From here on the slug is the user's own. It is tidied once the next field is filled, which is
  // why it is compared only after the SKU.
  await field('URL Slug').fill('My  Mug ')
  await field('SKU').fill('MUG-9')
  // The barcode follows the SKU for as long as nobody has typed one.
  await expect.element(field('Barcode')).toHaveValue('MUG-9')
  await expect.element(field('URL Slug')).toHaveValue('my-mug')
  await field('Barcode').fill('8801')
  // A scanner ends its code with Enter. That must not submit the half-filled form, which the empty
  // list of requests proves further down.
  await userEvent.keyboard('{Enter}')
  await field('Opening Stock').fill('3')
  await screen.getByRole('switch', { name: 'Record in accounts' }).click()
  expect(bodies(platform, 'POST /v1/catalog/products')).toEqual([])

  await screen.getByRole('button', { name: 'Save Product' }).click()
  // The text appears at the field and in a notice, hence `first()`.
  await expect.element(screen.getByText('Selling price is required').first()).toBeVisible()
  await field('Selling Price').fill('250')
  await screen.getByRole('button', { name: 'Save Product' }).click()
  await expect.element(screen.getByText('Product "Blue Mug" created')).toBeVisible()
  // Slug and barcode are those that were typed, the meta title was taken from the name. That there
  // is one request shows that the refused save sent none.
  expect(bodies(platform, 'POST /v1/catalog/products')).toMatchObject([
    { slug: 'my-mug', barcode: '8801', meta_title: 'Blue Mug', price: 250, current_stock: 3, sync_to_accounts: true },
  ])
})

test('goods that expire are received with their dates, and the menu knows of them at once', async () => {
  const { screen, platform } = await visit('/dashboard/products/new', {
    before: ({ world }) => {
      // No product of the shop may track expiry at the start, so that the new one is the first to
      // make a difference to the menu.
      for (const product of products([...world.shops.values()][0]).all()) product.tracks_expiry = false
    },
  })
  await screen.getByRole('textbox', { name: 'Product Name' }).fill('Paracetamol')
  await screen.getByRole('textbox', { name: 'Selling Price' }).fill('12')
  await screen.getByRole('switch', { name: 'Track expiry and batches' }).click()
  await expect.element(screen.getByText(/^Leave the stock at 0, and receive the goods/)).toBeVisible()
  await screen.getByRole('button', { name: 'Save Product' }).click()
  await expect.element(screen.getByText('Product "Paracetamol" created')).toBeVisible()
  // Asked for once when the page opens and once more after the product was created. Without the
  // second request the menu would go on showing what it knew before.
  await expect.poll(() => bodies(platform, 'GET /v1/catalog/inventory-capabilities')).toHaveLength(2)
})

test('who saves what a colleague has deleted meanwhile reads that nobody can buy it', async () => {
  const { screen, platform, product } = await openForm('GAM-COT')
  await screen.getByRole('textbox', { name: 'Product Name' }).fill('Gamcha')
  const [shop] = platform.world.shops.values()
  // Marks the stored record directly, so the open form gets no hint of the deletion before it
  // saves.
  products(shop).find(product.id).deleted_at = shop.stamp()
  await screen.getByRole('button', { name: 'Save Changes' }).click()
  await expect.element(screen.getByText(/^It is not for sale any more/)).toBeVisible()
  // The save itself still succeeds, and the warning comes in addition to the usual message.
  await expect.element(screen.getByText('Product updated')).toBeVisible()
})

test('a stock change shows at once, and leaves alone what was typed', async () => {
  const { screen, platform, product } = await openForm('GAM-COT')
  // Left unsaved on purpose: the refresh after the stock change must not replace it with the
  // stored name.
  await screen.getByRole('textbox', { name: 'Product Name' }).fill('Gamcha')
  await screen.getByRole('button', { name: 'Adjust stock' }).click()
  const dialog = screen.getByRole('dialog', { name: 'Quick Stock Adjust' })
  const quantity = dialog.getByRole('textbox', { name: 'Quantity' })
  const save = dialog.getByRole('button', { name: 'Save Changes' })
  await save.click()
  await expect.element(dialog.getByText('Enter a quantity greater than zero')).toBeVisible()
  // With its sign or point dropped, each would pass for another quantity.
  for (const typed of ['-3', '2.5']) {
    await quantity.fill(typed)
    await save.click()
    // The text stays as typed, so the user sees what was refused. Turned into 3 or 25, it would be
    // stored as a quantity nobody meant.
    await expect.element(quantity).toHaveValue(typed)
    await expect.element(quantity).toBeInvalid()
  }
  await dialog.getByRole('button', { name: 'Waste' }).click()
  await quantity.fill('5000')
  // 150 less 5000 is −4850. The figure is shown with its sign, but a stock below zero cannot be
  // saved here.
  await expect.element(dialog.getByLabelText('New')).toHaveTextContent('−4850')
  await expect.element(save).toBeDisabled()
  await quantity.fill('3')
  await save.click()
  // The message has the stored name, not the one that waits unsaved in the form.
  await expect.element(screen.getByText(`Stock updated for ${product.name}`)).toBeVisible()
  await expect.element(screen.getByText(String(product.stock - 3), { exact: true })).toBeVisible()
  await expect.element(screen.getByRole('textbox', { name: 'Product Name' })).toHaveValue('Gamcha')
  // The key is taken out because the test cannot know its value. The first body sent is the one
  // compared, so an attempt refused earlier would be found here had it gone out.
  const [{ request_key: _, ...body }] = bodies(platform, `POST /v1/catalog/products/${product.id}/adjust-stock`) as {
    request_key: string
  }[]
  expect(body).toEqual({ warehouse_id: 1, type: 'waste', quantity: 3, unit_cost: 90 })
})

test('who may not see costs saves a product without touching them', async () => {
  const { screen, platform, product } = await openForm('TSH-BAS', {
    as: 'sumon@demo.test',
    before: ({ world }) => {
      const [shop] = world.shops.values()
      const sumon = shop.members.first((member) => member.username === 'sumon.demo')
      // The right is withdrawn before the page opens, as the form decides by it whether costs are
      // shown.
      sumon?.denied.push('catalog.products.cost_price.view')
    },
  })
  await expect.element(rowOf('Red / M').getByRole('textbox', { name: 'Cost Price' })).toBeDisabled()
  // The field is there but says nothing, not even that a cost exists.
  await expect.element(rowOf('Red / M').getByRole('textbox', { name: 'Cost Price' })).toHaveValue('')
  await rowOf('Red / M').getByRole('textbox', { name: 'Selling Price' }).fill('455')
  await screen.getByRole('button', { name: 'Save Changes' }).click()
  await expect.element(screen.getByText('Product updated')).toBeVisible()
  const [shop] = platform.world.shops.values()
  const stored = products(shop).find(product.id)
  // The blank field on the screen has not cleared any cost, neither the product's nor the
  // variant's, while the price typed beside it was stored.
  expect([stored.cost_price, stored.variants[0].cost_price, stored.variants[0].price]).toEqual([
    '210.00',
    '210.00',
    '455.00',
  ])
})

test('written texts are taken field by field', async () => {
  const { screen, product } = await openForm('GAM-COT')
  await screen.getByRole('button', { name: 'Fill fields with AI' }).click()
  const details = screen.getByRole('textbox', { name: 'Product details' })
  // The details begin with what the form already knows of the product, so the user need not type
  // it again.
  await expect
    .element(details)
    .toHaveValue(`${product.name}\nBrand: Tant Ghor\nCategory: Bath and care\nPrice: 180.00 BDT`)
  await screen.getByRole('button', { name: 'Generate' }).click()
  // The switch is on at first, so this click leaves the full description out.
  await screen.getByRole('switch', { name: 'Use the generated full description' }).click()
  await screen.getByRole('button', { name: 'Use this copy' }).click()
  await expect.element(screen.getByRole('textbox', { name: 'Short Description' })).toHaveValue(`${product.name}.`)
  // The field had no text before, and the generated one must not get into it.
  await expect.element(screen.getByRole('textbox', { name: 'Full Description' })).toHaveTextContent('')
})

// Every key and press of a whole morning's work.
test('a new shop makes a shirt in its colours and sizes without leaving the form', async () => {
  // Starts in another shop, with setup and tour marked as done so that neither comes between the
  // test and the form.
  const { screen } = await visit('/dashboard/products/new', {
    store: 2,
    before: ({ world }) => {
      for (const shop of world.shops.values())
        Object.assign(shop.value('onboarding', Object), { setup_done_at: shop.stamp(), tour_done_at: shop.stamp() })
    },
  })
  await screen.getByRole('textbox', { name: 'Product Name' }).fill('Eid shirt')
  await screen.getByRole('button', { name: 'Variable' }).click()
  // Whether a section is still in sight: one that collapsed to its border would count as visible.
  for (const name of ['Product Type', 'Pricing', 'Inventory', 'Variations']) {
    await expect
      .poll(() => screen.getByRole('region', { name, exact: true }).element().clientHeight, { message: name })
      .toBeGreaterThan(40)
  }
  // Neither attribute exists yet. Typing an unknown name and pressing Enter opens a sheet that
  // creates it, with the name already filled in.
  for (const [name, values] of Object.entries({ Color: ['Red', 'Blue', 'Green'], Size: ['S', 'M', 'L', 'XL'] })) {
    await screen.getByRole('combobox', { name: 'Choose Attribute' }).fill(name)
    await userEvent.keyboard('{Enter}')
    const sheet = screen.getByRole('dialog', { name: 'New attribute' })
    await expect.element(sheet.getByRole('textbox', { name: 'Name' })).toHaveValue(name)
    // Only the first value is entered in the sheet; the rest are typed straight into the product
    // form.
    await sheet.getByRole('textbox', { name: 'Values' }).fill(values[0])
    await userEvent.keyboard('{Enter}')
    await sheet.getByRole('button', { name: 'Save attribute' }).click()
    // The click puts the focus into the field, and the keys that follow go wherever the focus is.
    // It therefore has to stay there from one value to the next.
    await screen.getByRole('combobox', { name, exact: true }).click()
    // The first value is there already, the others are added to the attribute on the way.
    for (const value of values) await userEvent.keyboard(`${value}{Enter}`)
  }
  // The last of the 12 combinations of three colours and four sizes. Once it is there, the
  // selection takes in all of them.
  await expect.element(rowOf('Green / XL')).toBeVisible()
  await screen.getByText('Select all').click()
  // One price for all selected rows, applied with Enter, which must not submit the form either.
  await screen.getByRole('textbox', { name: 'Value', exact: true }).fill('450')
  await userEvent.keyboard('{Enter}')
  await screen.getByRole('switch', { name: 'Enable wholesale program' }).click()
  await screen.getByRole('button', { name: 'Add wholesale price for Wholesale Prices' }).click()
  await screen.getByRole('textbox', { name: 'Min Qty' }).fill('20')
  await screen.getByRole('textbox', { name: 'Per Product Price' }).fill('400')
  await screen.getByRole('button', { name: 'Save Product' }).click()
  await expect.element(screen.getByText('Product "Eid shirt" created')).toBeVisible()

  const { variants, wholesale_tiers } = await findProduct('Eid shirt')
  // The order follows the choices: each colour with all its sizes before the next colour.
  expect(variants.map(({ name, price }) => `${name} ${price}`)).toEqual(
    ['Red', 'Blue', 'Green'].flatMap((color) => ['S', 'M', 'L', 'XL'].map((size) => `${color} / ${size} 450.00`)),
  )
  // The upper limit was left empty and is stored as null, so the tier has no end.
  expect(wholesale_tiers).toMatchObject([{ min_qty: 20, max_qty: null, price: '400.00' }])
})
