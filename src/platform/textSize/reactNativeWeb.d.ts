declare module 'react-native-web/dist/exports/StyleSheet/compiler/createReactDOMStyle' {
  export type BrowserStyle = Record<string, unknown>;
  export default function createStyle(style: BrowserStyle, isInline?: boolean): BrowserStyle;
}
