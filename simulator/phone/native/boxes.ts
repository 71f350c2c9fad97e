import type {Box, View} from '../layout/View.ts';
import {ask} from './machine.ts';

/** Of a view's properties, those that say how large it becomes. */
const SIZING =
  /^(align|aspectRatio|border.*Width|bottom|columnGap|display|end|flex|font|gap|height|justify|left|letterSpacing|line|margin|max|min|numberOfLines|overflow|padding|position|right|rowGap|start|text$|top|width)/;

const describe = ({tag, name, props, children}: View): View => ({
  tag,
  name,
  props: Object.fromEntries(
    Object.entries(props).filter(([property, value]) => value !== null && SIZING.test(property)),
  ),
  // Drawings lay themselves out.
  children: name.startsWith('RNSVG') ? [] : children.map(describe),
});

let boxes: ReadonlyMap<number, Box> = new Map();
let newest = '';
let isLaidOut = Promise.resolve();

/** Resolves once it is known where the views lie. */
export const layOut = (views: readonly View[]): Promise<void> => {
  const described = views.map(describe);
  const text = JSON.stringify(described);
  if (text !== newest) {
    newest = text;
    isLaidOut = ask('layOut', described).then(layout => {
      boxes = new Map(layout);
    });
  }
  return isLaidOut;
};

/** Where the view lies in the one around it. */
export const getBox = (tag: number): Box | undefined => boxes.get(tag);
