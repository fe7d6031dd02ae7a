/** "Green Tea Leaves" gives "GT", "Red / M" gives "RM". */
export const initialsOf = (name: string) =>
  name
    .split(' ')
    .filter((word) => /^[\p{L}\p{N}]/u.test(word))
    .slice(0, 2)
    .map(([first]) => first)
    .join('')
    .toUpperCase()
