/** Whether two items are one choice: by the named fields, or else by all they hold. */
export function isSameItem<Item>(
  item: Item,
  other: Item | undefined,
  selectBy?: readonly (keyof Item)[],
): boolean {
  if (other === undefined || other === null) {
    return false;
  }
  return selectBy
    ? selectBy.every(field => item[field] === other[field])
    : JSON.stringify(item) === JSON.stringify(other);
}

/** The items whose text holds the searched one, whatever its case, accents, blanks and punctuation. */
export function searchItems<Item>(
  items: readonly Item[],
  search: string,
  valueGenerator?: (item: Item) => string | undefined,
): readonly Item[] {
  const wanted = toLetters(search);
  return search
    ? items.filter(item => toLetters(valueGenerator?.(item) ?? '').includes(wanted))
    : items;
}

const toLetters = (text: string): string =>
  text
    .normalize('NFD')
    .replace(/[\u0300-\u036f\s.'’-]/g, '')
    .toLowerCase();
