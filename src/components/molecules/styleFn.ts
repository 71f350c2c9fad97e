// Public; the app itself doesn't use it.
/** Gives a style written in place its type. */
export const styleFn = <Style extends object>(style: Style): Style => style;
