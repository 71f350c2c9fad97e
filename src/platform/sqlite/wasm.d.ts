/** The file's address. */
declare module '*.wasm' {
  const address: string;
  export default address;
}
