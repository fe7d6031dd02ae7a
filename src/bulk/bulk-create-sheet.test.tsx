/*
 * Drives the bulk customer grid in a browser, from pasted, uploaded, typed and JSON rows to the
 * customers stored in the test platform. The helpers at the top paste, press and read back two
 * things that the tests compare: the names shown in the grid and the draft kept in local storage.
 * Several tests go on from the state that their earlier steps left, so the order of steps within a
 * test matters.
 */
import { wallet } from 'platform/engines/billing/wallet'
import { customers } from 'platform/records/customers'
import { paste as pasteInto } from 'tests/paste'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { navigate } from '@/lib/navigation'

const PAGE = '/dashboard/customers/bulk'

type Screen = Awaited<ReturnType<typeof visit>>['screen']

/**
 * Pastes into the first name cell of the first row; the grid itself spreads the text over rows and
 * columns.
 */
const pasteRows = (screen: Screen, text: string) => pasteInto(screen.getByLabelText('First name').first(), text)
/**
 * Names match in part, and rows repeat their buttons, so the first match is taken: "Remove row"
 * means that of the top row.
 */
const press = (screen: Screen, name: string) => screen.getByRole('button', { name }).first().click()
/** The first names in the draft that this browser keeps. */
const draft = () => {
  // The key holds the store's id, so this is to be called after a visit has set it. A missing
  // draft counts as no rows, and rows without a first name are left out.
  const key = `bulk-draft:customers:${localStorage.getItem('store_id')}`
  const rows: { cells: { first_name: string } }[] = JSON.parse(localStorage.getItem(key) ?? '[]')
  return rows.flatMap(({ cells }) => cells.first_name || [])
}
/**
 * Reads the fields on screen, empty ones included, unlike `draft`: a fresh grid gives three empty
 * strings.
 */
const firstNames = (screen: Screen) =>
  screen
    .getByLabelText('First name')
    .elements()
    .map((field) => (field as HTMLInputElement).value)

/** What a shop has kept for years: five ways to write a number, addresses over two lines, holes and repetitions. */
function oldSpreadsheet(count: number) {
  // The index picks the notation in turn: 0 gives "01710000000", 1 gives "+880 1710000001", and 4
  // gives Bengali digits. All stand for numbers that begin with 88017100 once stored.
  const phone = (index: number) => {
    const number = `17${String(10_000_000 + index)}`
    // Bengali digits follow one another in Unicode from 0x9E6, so adding the digit finds its
    // counterpart.
    const bengali = `0${number}`.replace(/\d/g, (digit) => String.fromCharCode(0x9e6 + Number(digit)))
    return [`0${number}`, `+880 ${number}`, `880${number}`, number, bengali][index % 5]
  }
  const rows = Array.from({ length: count }, (_, index) => {
    const name = index % 3 ? `Karim ${index}` : `রহিমা ${index}`
    // The quotes keep the two lines of the address in one cell. Of a thousand rows, 7, 257, 507
    // and 757 get an impossible e-mail address, and row 0 alone gets a debt, in Bengali digits
    // with the currency behind it.
    return `${name}\t${phone(index)}\t"House ${index}\nRoad 5"\t${index % 250 === 7 ? 'no mail' : ''}\t${index ? '' : '৫০০ টাকা'}`
  })
  // Puts an empty row before each hundredth one and repeats row 1 at the end. The ten holes don't
  // count, so a thousand rows arrive as 1001.
  return [
    'First name\tPhone\tDelivery address\tEmail\tবাকি',
    ...rows.flatMap((row, at) => (at % 100 ? row : ['\t\t\t', row])),
    rows[1],
  ].join('\r\n')
}

test('a thousand old customers arrive: the good ones are created, the rest is mended in place', async () => {
  const { platform, screen, address } = await visit(PAGE)
  pasteRows(screen, oldSpreadsheet(1000))
  await press(screen, 'Import 1001 rows')
  await expect.element(screen.getByText('rows need fixes — kept in the grid')).toHaveTextContent('4rows')
  // 1001 less the four bad addresses. The repeated phone number comes to light when the rows are
  // created, which leaves 996 created and five in the grid.
  await press(screen, 'Create 997 customers')
  await expect.element(screen.getByText('996 of 1001 customers created — 5 left in the grid to fix')).toBeVisible()
  const [shop] = platform.world.shops.values()
  // Finding all 996 by one prefix shows that the five notations were stored as one.
  const imported = customers(shop).where((customer) => customer.phone?.startsWith('88017100') ?? false)
  expect(imported).toHaveLength(996)
  expect(imported[0].addresses[0].line1).toBe('House 0 Road 5')
  expect(imported[0].opening_balance).toBe('500.00')

  // One number came twice; the others have no e-mail address that could be right.
  await expect.element(screen.getByText('Already used by “Karim 1”')).toBeInTheDocument()
  // The last phone field left is that of the repeated row; with a number of its own it can be
  // created.
  await screen.getByLabelText('Phone').last().fill('01999000111')
  for (const field of screen.getByLabelText('Email').all()) await field.fill('')
  await press(screen, 'Create 5 customers')
  await expect.poll(address).toBe('/dashboard/customers')
  expect(draft()).toEqual([])
})

test('whoever brings a list says what its columns are, and reads what that makes of the first record', async () => {
  const { screen } = await visit(PAGE)
  await press(screen, 'Excel / CSV / JSON')
  // A title stands above the captions, and the quotes keep the comma of "2,000/-" inside its cell.
  // Karim's 5,000 less 3,000 paid is the 2,000 due, so two columns could pass for the opening
  // balance.
  const list =
    'Khata of Mitu Store\nName,Mobile,Previous due,Paid,Due\nKarim,01711000001,5000,3000,"2,000/-"\nRahima,,900,900,'
  await screen.getByLabelText('File to import').upload(new File([list], 'khata.csv'))
  // Exact, because "Due" would match "Previous due" as well.
  const say = async (column: string, answer: string) => {
    await screen.getByLabelText(column, { exact: true }).click()
    await screen.getByRole('option', { name: answer }).click()
  }
  await expect.element(screen.getByText('Opening balance? “Due” may be it, too.')).toBeVisible()
  await say('Previous due', 'Opening balance')
  await say('Paid', 'Leave out')
  await expect.element(screen.getByText('Karim: 01711-000001, owes ৳5,000.00')).toBeVisible()
  // Takes the same answer away from "Previous due", which is open again. The preview moves from
  // 5,000 to 2,000, and the import has to wait.
  await say('Due', 'Opening balance')
  await expect.element(screen.getByText('Karim: 01711-000001, owes ৳2,000.00')).toBeVisible()
  // One debt can't be both.
  await expect.element(screen.getByRole('button', { name: 'Import 2 rows' })).toBeDisabled()
  // Answers outlast another first record, and a press beside the question.
  await say('First customer', 'Rahima, 900, 900')
  await say('First customer', 'Karim, 01711000001, 5000, 3000, 2,000/-')
  await screen.getByRole('button', { name: 'Close' }).click()
  // Cancel answers the question that closing raises, and leaves the import as it was.
  await screen.getByRole('alertdialog').getByRole('button', { name: 'Cancel' }).click()
  // Settles the column that lost its answer, after which the import can go on.
  await press(screen, 'Leave the others out')
  await press(screen, 'Import 2 rows')
  await expect.poll(() => firstNames(screen)).toEqual(['Karim', 'Rahima'])
  await expect.element(screen.getByLabelText('Opening balance').first()).toHaveValue('2000')
})

test('rows of an earlier visit wait for an answer, and lose nothing to what is typed meanwhile', async () => {
  const { screen } = await visit(PAGE)
  await screen.getByLabelText('First name').first().fill('Old')
  navigate('/dashboard/elsewhere/now')
  // Waits until the grid has gone, so that the draft is read as leaving the page left it.
  await expect.element(screen.getByLabelText('First name')).not.toBeInTheDocument()
  expect(draft()).toEqual(['Old'])

  navigate(PAGE)
  await expect.element(screen.getByText('A saved draft was found for this import.')).toBeVisible()
  // Typed before the question about the draft is answered; the store must then hold both rows, the
  // old one first.
  await screen.getByLabelText('First name').first().fill('New')
  await expect.poll(draft).toEqual(['Old', 'New'])
  // Counts the typed row alone. The old one isn't created and stays in the draft.
  await press(screen, 'Create 1 customer')
  await expect.element(screen.getByRole('heading', { name: 'Customers', exact: true })).toBeVisible()
  expect(draft()).toEqual(['Old'])

  navigate(PAGE)
  await screen.getByLabelText('First name').first().fill('Newer')
  await press(screen, 'Resume draft')
  // Resumed rows go above what was typed meanwhile.
  await expect.poll(() => firstNames(screen)).toEqual(['Old', 'Newer'])
  await press(screen, 'Clear all rows')
  await press(screen, 'Clear rows')
  await expect.poll(() => firstNames(screen)).toEqual(['', '', ''])
  expect(draft()).toEqual([])
})

test('a khata with several lines of one customer waits until one of his debts is left', async () => {
  const { platform, screen } = await visit(PAGE)
  // Case makes no difference to the name, so the first three rows are one customer, and even a
  // debt of 0 counts as a sum. "Moti Mia" is somebody else and is the one row ready to create.
  pasteRows(screen, 'First name\tOpening balance\nMoti\t0\nMoti\t500\nmoti\t500\nMoti Mia\t90')
  await expect.element(screen.getByText('This customer has sums in several rows').first()).toBeVisible()
  await expect.element(screen.getByRole('button', { name: 'Create 1 customer' })).toBeVisible()
  await press(screen, 'Remove row')
  // Nor are two equal ones stored: without a phone, nothing else would notice.
  await expect.element(screen.getByRole('button', { name: 'Create 1 customer' })).toBeVisible()
  // Removes one of the two equal debts; the 500 that is left can be created together with the 90.
  await press(screen, 'Remove row')
  await press(screen, 'Create 2 customers')
  const [shop] = platform.world.shops.values()
  const debts = () =>
    customers(shop)
      .where(({ name }) => /^moti/i.test(name))
      .map((customer) => customer.opening_balance)
  // Polled, since the customers are stored some time after the press.
  await expect.poll(debts).toEqual(['500.00', '90.00'])
})

test('an address of several lines is no list of customers', async () => {
  const { screen } = await visit(PAGE)
  // Has commas and a line break, just as a small list would. The column it is pasted into must
  // decide.
  const address = 'House 12, Road 5\nDhanmondi, Dhaka'
  const paste = (label: string) => pasteInto(screen.getByLabelText(label).first(), address)
  await paste('Delivery address')
  expect(firstNames(screen)).toEqual(['', '', ''])
  // The same text is now read as a list: the break parts the rows and the comma parts the cells,
  // so each row's name is what stands before its first comma.
  await paste('First name')
  await expect.poll(() => firstNames(screen)).toEqual(['House 12', 'Dhanmondi'])
})

test('a row that was removed by mistake comes back to its place', async () => {
  const { screen } = await visit(PAGE)
  await pasteRows(screen, 'First name,Phone\nAsma,01711000001\nBela,01711000002\nJaya,01711000003')
  // Takes the middle row, so that coming back at the end of the list would not pass.
  await screen.getByRole('button', { name: 'Remove row' }).nth(1).click()
  await expect.poll(() => firstNames(screen)).toEqual(['Asma', 'Jaya'])
  await press(screen, 'Undo')
  await expect.poll(() => firstNames(screen)).toEqual(['Asma', 'Bela', 'Jaya'])
})

test('the JSON text and the grid follow each other, but half a text changes nothing', async () => {
  const { screen } = await visit(PAGE)
  await screen.getByLabelText('First name').first().fill('Asma')
  await press(screen, 'View/Edit as JSON')
  const text = screen.getByLabelText('Rows as JSON')
  await expect.element(text).toHaveValue(expect.stringContaining('"first_name": "Asma"'))
  // The closing bracket is missing, so the text can't be parsed, and the grid must keep its row.
  await text.fill('[{"first_name": "Bela"}')
  await expect.element(screen.getByText('Invalid JSON — expected an array of row objects')).toBeVisible()
  await screen.getByRole('tab', { name: 'Import Guideline' }).click()
  await screen.getByRole('tab', { name: 'JSON Editor' }).click()
  // The phone is a number here and so has no leading zero; the grid must still show it as
  // 01711-000002.
  await text.fill('[{"first_name": "Bela", "phone": 1711000002}]')
  await press(screen, 'Load example rows')
  // Declines the question that the example rows raise, so that Bela's row is not replaced.
  await press(screen, 'Cancel')
  await press(screen, 'Close')
  await expect.poll(() => firstNames(screen)).toEqual(['Bela'])
  await expect.element(screen.getByLabelText('Phone')).toHaveValue('01711-000002')
})

test('the AI mends what it can and marks it, until somebody changes it', async () => {
  const { screen } = await visit(PAGE, {
    // Fills the wallets before the page opens, since mending with AI is paid for. `void` drops the
    // array that `map` returns.
    before: ({ world }) => void [...world.shops.values()].map((shop) => (wallet(shop).balance = 100)),
  })
  // The first address lacks little and can be mended; the second holds nothing to build one from,
  // hence 1 of 2.
  pasteRows(screen, 'First name,Email\nAsma,asma @gmail\nBela,no mail')
  await press(screen, 'Fix 2 rows with AI')
  await expect.element(screen.getByText('1 of 2 rows fixed — review before creating.')).toBeVisible()
  const mended = screen.getByLabelText('Email').first()
  await expect.element(mended).toHaveValue('asma@gmail.com')
  await expect.element(screen.getByText('1 AI')).toBeVisible()
  // What it could not mend costs nothing more, until somebody has changed it.
  await expect.element(screen.getByRole('button', { name: /with AI/ })).not.toBeInTheDocument()
  await screen.getByLabelText('Email').last().fill('still no mail')
  await expect.element(screen.getByRole('button', { name: 'Fix 1 row with AI' })).toBeVisible()
  // A change by hand makes the value the user's own, so the mark goes.
  await mended.fill('asma@yahoo.com')
  await expect.element(screen.getByText('1 AI')).not.toBeInTheDocument()
})
