/** Goes with every message that is typed in the chat. */
export const MESSAGE_ATTRIBUTES = {source: 'msk'};

// Patterns of date-fns.
export const timeAmPm = 'h:mm a';
export const monthDayYear = 'MMMM d, yyyy';
