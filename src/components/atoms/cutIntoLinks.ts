export interface TextPart {
  text: string;
  /** The option whose value this part shows; plain parts have none. */
  option?: string;
}

/** Cuts a sentence at the option values that the catalogue put into it. */
export function cutIntoLinks(text: string, options: Record<string, unknown>): TextPart[] {
  const optionsByValue = new Map<string, string>();
  for (const [option, value] of Object.entries(options)) {
    if (typeof value === 'string' && value !== '' && !optionsByValue.has(value)) {
      optionsByValue.set(value, option);
    }
  }
  if (optionsByValue.size === 0) {
    return [{text}];
  }
  // The pattern tries its alternatives in this order at each place, and `split` keeps what it caught.
  const anyValue = new RegExp(`(${[...optionsByValue.keys()].map(escapePattern).join('|')})`);
  return text
    .split(anyValue)
    .map((part, index) =>
      index % 2 === 1 ? {text: part, option: optionsByValue.get(part)} : {text: part},
    )
    .filter(part => part.text !== '');
}

const escapePattern = (value: string) => value.replace(/[.*+?^${}()|[\]\\]/g, '\\$&');
