/** The text of the file; `picture` makes a component of it. */
declare module '*.svg' {
  const source: string;
  export default source;
}
