/** The value behind a fetched text. `type` is that of the setting's local default, if it has one. */
export function getValue(text: string, type?: string): boolean | number | string {
  const word = text.toLowerCase();
  if (word.includes('true')) {
    return true;
  }
  if (word.includes('false')) {
    return false;
  }
  if (!/^\d+$/.test(text)) {
    return text;
  }
  return type === 'boolean' ? text !== '0' : Number(text);
}
