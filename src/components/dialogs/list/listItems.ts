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

/** The items whose text holds the searched one, whatever the case of its letters. */
export function searchItems<Item>(
  items: readonly Item[],
  search: string,
  valueGenerator?: (item: Item) => string,
): readonly Item[] {
  if (!search) {
    return items;
  }
  const wanted = search.toLowerCase();
  return items.filter(item => valueGenerator?.(item).toLowerCase().includes(wanted));
}
