import { define } from '../core/module'
import { deliveryMethods, zones } from '../engines/delivery-records'
import { locations } from '../engines/locations'

const districts = locations.filter((one) => one.type === 'district')
const dhaka = districts.filter((one) => one.name === 'Dhaka')

export default define({
  found(shop) {
    const add = (name: string, covered: typeof districts, cost: string) => {
      const zone = zones(shop).add({
        name,
        area: null,
        location_ids: covered.map((one) => one.id),
        courier_id: null,
        is_active: true,
      })
      deliveryMethods(shop).add({ shipping_zone_id: zone.id, name: 'Home delivery', cost, is_active: true })
    }
    add('Inside Dhaka', dhaka, '60.00')
    add(
      'Outside Dhaka',
      districts.filter((one) => !dhaka.includes(one)),
      '120.00',
    )
  },
})
