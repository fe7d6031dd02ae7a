/*
 * Gives the demo shop its customer labels and its customers, the latter read from a table in plain
 * text. Labels must be seeded first, because a label holds the ids of its customers and
 * seedCustomers adds each new id to the labels it finds. Run the other way round, the customers
 * would still be made, but without any label.
 */
import { money } from '../../core/money'
import type { Shop } from '../../core/world'
import { addCustomer, customerLabels, newAddress } from '../../records/customers'
import { matchLocation } from '../../records/locations'

/** First name | last name | phone | e-mail | street | place | postal code | credit limit | labels, the longest known first. */
const ROWS = `
Fatema | Tuz Zohra | 8801712345678 | fatema.zohra@example.com | House 14, Road 7/A | Dhanmondi, Dhaka | 1209 | | Regular
Abdul | Karim | 8801819223340 | karim.traders@example.com | Shop 12, Lal Mia Market | Keraniganj, Dhaka | 1310 | 50000 | Wholesale
রহিমা | বেগম | 8801911556671 | | বাড়ি ২৩, রোড ৫, ব্লক সি | Mirpur, Dhaka | 1216 | | Regular, Eid 2024
Nusrat | Jahan | 8801755110022 | nusrat.jahan@example.com | Flat 4B, House 9, Road 12 | Banani, Dhaka | 1213 | |
Tanvir | Hasan | 8801611909083 | tanvir.hasan@example.com | House 31, Road 18 | Sector 7, Uttara, Dhaka | 1230 | |
Sharmin | Akter | 8801534887764 | sharmin.akter@example.com | 45 CDA Avenue | Nasirabad, Panchlaish, Chattogram | 4203 | | Regular
Mahmudul | Islam | 8801718665541 | | Holding 88, Jallarpar | Zindabazar, Sylhet Sadar, Sylhet | 3100 | |
সুমাইয়া | ইসলাম | 8801844120987 | sumaiya.islam@example.com | ১২ ঝাউতলা রোড | Kandirpar, Cumilla Adarsha Sadar, Cumilla | 3500 | |
Rafiqul | Alam | 8801922334450 | alam.store@example.com | Alam Store, Station Road | Boalia, Rajshahi | 6000 | 20000 | Wholesale
Jannatul | Ferdous | 8801677001122 | jannat.f@example.com | House 5, Road 3, Nirala | Sonadanga, Khulna | 9100 | |
Imran | Chowdhury | 8801713898989 | imran.chowdhury@example.com | Apartment 7C, Road 27 | Gulshan, Dhaka | 1212 | |
Ayesha | Siddiqua | 8801558443323 | | House 19, Lane 2 | Lalbagh, Dhaka | 1211 | | Staff family
Sabbir | Ahmed | 8801799456121 | sabbir.ahmed@example.com | 3rd floor, Hazi Plaza | Chashara, Narayanganj Sadar, Narayanganj | 1400 | |
Mitu | Das | 8801864337798 | mitu.das@example.com | 17 Ganginarpar Road | Mymensingh Sadar, Mymensingh | 2200 | |
আরিফ | হোসেন | 8801988776652 | | গ্রাম: চরপাড়া, ডাকঘর: সদর | Tangail Sadar, Tangail | 1900 | |
Shahana | Parvin | 8801727556640 | shahana.parvin@example.com | House 66, Block D | Badda, Dhaka | 1212 | |
Kamrul | Hasan | 8801830119900 | | Ward 4, College Road | Bhanga, Faridpur | 7830 | |
Tasnia | Rahman | 8801621778840 | tasnia.rahman@example.com | House 8, Road 2 | Mohammadpur, Dhaka | 1207 | | Regular
Biplob | Kumar Saha | 8801745220136 | biplob.saha@example.com | Saha Bhaban, Thana Road | Bogura Sadar, Bogura | 5800 | |
Md. Mostafizur | Rahman Bhuiyan Chowdhury | 8801912003344 | mostafizur.rahman.bhuiyan.chowdhury@example.com | House 102, Road 11, Block F, beside the water tank and opposite the old post office | Savar, Dhaka | 1340 | |
Rumana | Haque | 8801552667711 | rumana.haque@example.com | 22 Jamal Khan Road | Kotwali, Chattogram | 4000 | |
নাঈম | উদ্দিন | 8801816554420 | | বাসা ৯, মাইজদী বাজার | Noakhali Sadar, Noakhali | 3800 | |
Farhana | Yasmin | 8801737441105 | farhana.yasmin@example.com | House 41, Shaheed Minar Road | Jashore Sadar, Jashore | 7400 | |
Habibur | Rahman | 8801688990036 | | | | | |
Sadia | Afrin | | sadia.afrin@example.com | House 12, Road 4 | Khilgaon, Dhaka | 1219 | |
Walid | Khan | 8801770123409 | walid.khan@example.com | Flat 2A, Lake View | Ramna, Dhaka | 1217 | |
`

/**
 * The keys are the names that the last column of ROWS has to spell exactly. They must not contain
 * a comma followed by a space, as that separates two labels in a cell.
 */
const LABELS = {
  Wholesale: {
    color: '#2563eb',
    discount_type: 'percent',
    discount_value: '10.00',
    min_order: '5000.00',
    max_discount: '2000.00',
  },
  Regular: { color: '#16a34a', discount_type: 'fixed', discount_value: '50.00', min_order: '500.00' },
  'Eid 2024': {
    color: '#d97706',
    discount_type: 'percent',
    discount_value: '15.00',
    starts_at: '2024-04-01T00:00',
    expires_at: '2024-04-15T23:59',
  },
  'Staff family': { color: '#7c3aed' },
} as const

export function seedLabels(shop: Shop) {
  for (const [name, label] of Object.entries(LABELS)) {
    // The label's own values are spread last and win over the nulls. "Staff family" brings only a
    // colour and so keeps no discount, while "Regular" has a discount but no upper limit. The list
    // of customers is created anew in each round, so labels never share one.
    customerLabels(shop).add({
      name,
      discount_type: null,
      discount_value: null,
      min_order: null,
      max_discount: null,
      starts_at: null,
      expires_at: null,
      is_active: true,
      customer_ids: [],
      ...label,
    })
  }
}

export function seedCustomers(shop: Shop) {
  // Without the trim, the line breaks at both ends of the text would count as two more rows.
  const rows = ROWS.trim().split('\n')
  for (const [index, row] of rows.entries()) {
    // A row needs all eight bars, even when its last cells are empty. With fewer, labels would be
    // undefined and the split further down would throw. Empty cells arrive as empty strings, which
    // is why the optional ones are turned into null below.
    const [first_name, last_name, phone, email, line1, place, postal_code, limit, labels] = row
      .split('|')
      .map((cell) => cell.trim())
    // The place is free text, such as "Banani, Dhaka", and is matched against the known locations.
    // Without a match there is no id, and the address built next is not given to the customer.
    const location_id = matchLocation(place)?.id
    const address = newAddress(shop, { location_id, line1, postal_code: postal_code || null, is_default: true })
    // Customers joined two weeks apart in the order of the table: of 26 rows, the first is (0 -
    // 26) * 14 = -364 days back and the last -14. The last one has thus been a customer for two
    // weeks already.
    const customer = addCustomer(shop, {
      name: `${first_name} ${last_name}`,
      first_name,
      last_name,
      email: email || null,
      phone: phone || null,
      credit_limit: limit ? money(limit) : null,
      addresses: location_id ? [address] : [],
      created_at: shop.stamp((index - rows.length) * 14),
    })
    // The cell is split before comparing, so a label counts only by its whole name. "Regular, Eid
    // 2024" puts the customer under two labels.
    for (const label of customerLabels(shop).where((one) => labels.split(', ').includes(one.name))) {
      label.customer_ids.push(customer.id)
    }
  }
}
