import createStyle, {
  type BrowserStyle,
} from 'react-native-web/dist/exports/StyleSheet/compiler/createReactDOMStyle';

/** As many times as large as the system says, unless the text has a limit of its own. */
const enlarge = (size: string) => `calc(${size} * var(--text-size, var(--system-text-size, 1)))`;

/** Font sizes and line heights follow the text size that the user has chosen for the phone. */
export default function createTextStyle(style: BrowserStyle, isInline?: boolean): BrowserStyle {
  const result = {...createStyle(style, isInline)};
  for (const name of ['fontSize', 'lineHeight']) {
    if (typeof style?.[name] === 'number') {
      result[name] = enlarge(`${style[name]}px`);
    }
  }
  if (typeof result.font === 'string') {
    result.font = result.font.replace(/^\d+px/, enlarge);
  }
  return result;
}
