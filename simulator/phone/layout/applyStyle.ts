import {
  Align,
  Display,
  Edge,
  FlexDirection,
  Gutter,
  Justify,
  type Node,
  Overflow,
  PositionType,
  Wrap,
} from 'yoga-layout';
import type {View} from './View.ts';

type Enum = Record<string, unknown>;

/** Styles whose values are words. */
const WORDS: Record<string, Enum> = {
  alignContent: Align,
  alignItems: Align,
  alignSelf: Align,
  display: Display,
  flexDirection: FlexDirection,
  flexWrap: Wrap,
  justifyContent: Justify,
  overflow: Overflow,
  position: PositionType,
};

const AT_EDGE =
  /^(margin|padding|border)(Left|Top|Right|Bottom|Start|End|Horizontal|Vertical|)(Width)?$/;
const PLACE = /^(left|top|right|bottom|start|end)$/;
const GAP = /^(row|column|)gap$/i;
const SIZE = /^(flex(Basis|Grow|Shrink)?|(min|max)?(width|height)|aspectRatio)$/i;

/** "flex-end" is FlexEnd to the library. */
const toName = (word: string): string =>
  word.replace(/(?:^|-)[a-z]/g, start => start.slice(-1).toUpperCase());

/** Tells the library what it understands of a view's properties. */
export const applyStyle = (node: Node, props: View['props']): void => {
  const setters = node as unknown as Record<string, (...values: unknown[]) => void>;
  const set = (name: string, ...values: unknown[]) => setters[`set${toName(name)}`]?.(...values);

  for (const [name, value] of Object.entries(props)) {
    const word = WORDS[name]?.[toName(String(value))];
    const [, kind, edge] = AT_EDGE.exec(name) ?? [];
    if (word !== undefined) {
      set(name === 'position' ? 'positionType' : name, word);
    } else if (kind) {
      set(kind, (Edge as Enum)[edge || 'All'], value);
    } else if (PLACE.test(name)) {
      set('position', (Edge as Enum)[toName(name)], value);
    } else if (GAP.test(name)) {
      set('gap', (Gutter as Enum)[toName(name.replace(/gap/i, '')) || 'All'], value);
    } else if (SIZE.test(name)) {
      set(name, value);
    }
  }
};
