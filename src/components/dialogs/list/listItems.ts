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

/** The items whose text holds the searched one, whatever the case and the accents of its letters. */
export function searchItems<Item>(
  items: readonly Item[],
  search: string,
  valueGenerator?: (item: Item) => string | undefined,
): readonly Item[] {
  const wanted = withoutAccents(search);
  return search
    ? items.filter(item => withoutAccents(valueGenerator?.(item) ?? '').includes(wanted))
    : items;
}

const withoutAccents = (text: string): string =>
  text
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .toLowerCase();
