const titleOf = (part: string) =>
  /^\d+$/.test(part) ? Number(part) + 1 : part.replaceAll('_', ' ').replace(/(^| )\S/g, (start) => start.toUpperCase())

/** "variants.0.sku" is "Variant 1 SKU". */
export const issueLabel = (key: string) =>
  key
    .split('.')
    .map(titleOf)
    .join(' ')
    .replace(/^Variants /, 'Variant ')
    .replace(/\bSku\b/g, 'SKU')
