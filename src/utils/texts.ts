export const capitalize = (text?: string | null): string =>
  text ? text.charAt(0).toUpperCase() + text.slice(1).toLowerCase() : '';

/** What follows the last dot of a file name or address; without a dot the whole text. */
export const getFileExtension = (name: string): string => name.slice(name.lastIndexOf('.') + 1);
