/** The choice after one of its entries was pressed: without it, or with it at the end. */
export const toggled = <Item>(chosen: Item[], pressed: Item) =>
  chosen.includes(pressed) ? chosen.filter((one) => one !== pressed) : [...chosen, pressed]
