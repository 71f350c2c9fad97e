/** Properties for a link inside a text that let a keyboard follow it. */
export type LinkKeys = (follow: () => void) => object;
