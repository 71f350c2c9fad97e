const URLS =
  /https?:\/\/(www\.)?[-a-zA-Z0-9@:%._+~#=]{1,256}\.[a-zA-Z0-9()]{1,6}\b([-a-zA-Z0-9()@:%_+.~#?&//=]*)/g;

/** All web addresses in whatever fields and texts the value holds. */
export const extractUrls = (value: unknown): string[] => JSON.stringify(value)?.match(URLS) ?? [];
