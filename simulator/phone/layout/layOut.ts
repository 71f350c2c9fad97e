import Yoga, {Direction, Edge, Errata, MeasureMode, type Node} from 'yoga-layout';
import {EDGES, WINDOW} from '../window.ts';
import {applyStyle} from './applyStyle.ts';
import {measureText} from './measureText.ts';
import type {Layout, Size, View} from './View.ts';

// As React Native sets up its own copy of the library.
const config = Yoga.Config.create();
config.setErrata(Errata.All);
config.setPointScaleFactor(WINDOW.scale);

/** Views that fill themselves, by their names. */
const CONTENTS: [name: RegExp, measure: (view: View, room: number) => Size][] = [
  [/^RCTText$/, measureText],
  [/TextInput/, view => measureText(view, Number.POSITIVE_INFINITY)],
  [/Switch$/, () => ({width: 51, height: 31})],
];

const createNode = (view: View): Node => {
  const {name, props, children} = view;
  const node = Yoga.Node.createWithConfig(config);
  applyStyle(node, props);
  const [, measure] = CONTENTS.find(([names]) => names.test(name)) ?? [];
  if (measure) {
    node.setMeasureFunc((width, widthMode, height, heightMode) => {
      const room = widthMode === MeasureMode.Undefined ? Number.POSITIVE_INFINITY : width;
      const size = measure(view, room);
      return heightMode === MeasureMode.Undefined
        ? size
        : {...size, height: Math.min(size.height, height)};
    });
    return node;
  }
  if (name === 'RNCSafeAreaView') {
    node.setPadding(Edge.Top, EDGES.top);
    node.setPadding(Edge.Bottom, EDGES.bottom);
  }
  children.forEach((child, index) => {
    node.insertChild(createNode(child), index);
  });
  return node;
};

/** Whether a text has more lines than its box can hold, or than it may have: phones end it with dots then. */
const isTooLow = (view: View, node: Node): boolean => {
  const sides = node.getComputedPadding(Edge.Left) + node.getComputedPadding(Edge.Right);
  const ends = node.getComputedPadding(Edge.Top) + node.getComputedPadding(Edge.Bottom);
  const room = node.getComputedWidth() - sides + 1;
  const whole = measureText({...view, props: {...view.props, numberOfLines: 0}}, room);
  const shown = Math.min(measureText(view, room).height, node.getComputedHeight() - ends + 1);
  return whole.height > shown;
};

const readBoxes = (view: View, node: Node): Layout => {
  const {left, top, width, height} = node.getComputedLayout();
  const box = {x: left, y: top, width, height};
  return [
    [view.tag, view.name === 'RCTText' ? {...box, isTooLow: isTooLow(view, node)} : box],
    ...view.children
      .slice(0, node.getChildCount())
      .flatMap((child, index) => readBoxes(child, node.getChild(index))),
  ];
};

/** Where phones draw views that lie over each other, each as large as the window. */
export const layOut = (views: readonly View[]): Layout =>
  views.flatMap(view => {
    const node = createNode(view);
    node.calculateLayout(WINDOW.width, WINDOW.height, Direction.LTR);
    const layout = readBoxes(view, node);
    node.freeRecursive();
    return layout;
  });
