/** The element that the user is at, for example the care plan's current block. */
export const findCurrent = <Item extends {isCurrent?: boolean}>(items?: readonly Item[] | null) =>
  items?.find(item => item.isCurrent === true);

export const sortByOrdinal = <Item extends {ordinal: number}>(items: readonly Item[]): Item[] =>
  [...items].sort((a, b) => a.ordinal - b.ordinal);

/** The list without the first element that equals this one. */
export function withoutOne<Item>(items: readonly Item[], item: Item): Item[] {
  const position = items.indexOf(item);
  return items.filter((_, index) => index !== position);
}

// Public; the app itself doesn't use it.
/**
 * The element after the one with this id, and after the last the first. Rotating lists number
 * their elements from 1 in list order, so an id is also the next element's position.
 */
export const getNextContent = <Item>(items: readonly Item[], id: number): Item | undefined =>
  items[id % items.length];

// Public; the app itself doesn't use it.
export const getCurrentContent = <Item extends {id: number}>(items: readonly Item[], id: number) =>
  items.find(item => item.id === id);
