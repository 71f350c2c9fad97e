import type {Box} from '../layout/View.ts';
import {EDGES} from '../window.ts';
import {getBox, layOut} from './boxes.ts';
import {startTimer} from './machine.ts';
import {type Node, type Place, placeAll, SCREEN, scrolled} from './places.ts';

type Properties = Node['props'];

type SendEvent = (handle: unknown, type: string, event: object) => void;

const roots = new Map<number, Node[]>();
let sendEvent: SendEvent = () => {};

const getRoots = (): Node[] => [...roots.values()].flat();

export const getPlaces = (): Place[] => placeAll(getRoots());

/** Tells a component what has happened to its view. */
export const report = ({tag, handle}: Node, type: string, event: object = {}): void =>
  sendEvent(handle, type, {target: tag, ...event});

const copy = (node: Node, changes: Partial<Node> = {}): Node => ({
  ...node,
  children: [...node.children],
  ...changes,
});

const collect = (nodes: readonly Node[], found: Node[] = []): Node[] => {
  for (const node of nodes) {
    found.push(node);
    collect(node.children, found);
  }
  return found;
};

export const toPage = ({newSource, source}: Properties) => {
  const {uri = 'about:blank'} = Object(newSource ?? source);
  return {url: uri, title: '', loading: false, canGoBack: false, canGoForward: false};
};

/** ms */
const PAGE_LOADING_TIME = 300;

/** What views report by themselves, in ms after they are there, by their name. */
const REPORTS: Record<string, [type: string, delay: number, (props: Properties) => object][]> = {
  RNCSafeAreaProvider: [['topInsetsChange', 0, () => ({insets: EDGES, frame: SCREEN})]],
  RNCWebView: [
    ['topLoadingStart', 0, toPage],
    ['topLoadingFinish', PAGE_LOADING_TIME, toPage],
  ],
};

const tellFirstEvents = (node: Node): void => {
  // Not a loop: the phones' engine would give all timers the last of its values.
  REPORTS[node.name]?.forEach(([type, delay, describe]) => {
    startTimer(() => report(node, type, describe(node.props)), delay);
  });
};

/** As texts, by tag, what the components know of their places. */
const knownLayouts = new Map<number, string>();

/** Some components draw nothing before they know their size. */
const tellLayouts = async (): Promise<void> => {
  await layOut(getRoots());
  for (const node of collect(getRoots()).filter(({props}) => props.onLayout)) {
    const layout = getBox(node.tag);
    const text = JSON.stringify(layout);
    if (layout && knownLayouts.get(node.tag) !== text) {
      knownLayouts.set(node.tag, text);
      report(node, 'topLayout', {layout});
    }
  }
};

const NOWHERE = {x: 0, y: 0, width: 0, height: 0};

/** Where the view lies in the window. */
const findBox = ({tag}: Node): Box =>
  getPlaces().find(({node}) => node.tag === tag)?.box ?? NOWHERE;

const getEdges = ({x, y, width, height}: Box) => [x, y, width, height] as const;

const SCROLL_EVENTS = [
  'topScrollBeginDrag',
  'topScroll',
  'topScrollEndDrag',
  'topMomentumScrollBegin',
  'topMomentumScrollEnd',
];

/** Scrolls as far as there is something to see. */
const scrollTo = (node: Node, x: number, y: number): void => {
  const {width, height} = getBox(node.tag) ?? NOWHERE;
  const contents = node.children.map(({tag}) => getBox(tag) ?? NOWHERE);
  const contentSize = {
    width: Math.max(width, ...contents.map(box => box.x + box.width)),
    height: Math.max(height, ...contents.map(box => box.y + box.height)),
  };
  const contentOffset = {
    x: Math.max(0, Math.min(x, contentSize.width - width)),
    y: Math.max(0, Math.min(y, contentSize.height - height)),
  };
  scrolled.set(node.tag, contentOffset);
  for (const type of SCROLL_EVENTS) {
    report(node, type, {contentOffset, contentSize, layoutMeasurement: {width, height}});
  }
};

/** False where nothing more is to be seen in that direction. */
export const scrollBy = (node: Node, x: number, y: number): boolean => {
  const before = scrolled.get(node.tag) ?? NOWHERE;
  scrollTo(node, before.x + x, before.y + y);
  const after = scrolled.get(node.tag) ?? NOWHERE;
  return Math.abs(after.x - before.x) + Math.abs(after.y - before.y) > 1;
};

const FOCUS_EVENTS = {focus: 'topFocus', blur: 'topBlur'};

/** The native side of React's renderer, for an engine that draws nothing: it only knows what is there. */
export const renderer = {
  createNode: (
    tag: number,
    name: string,
    _root: number,
    props: Properties | null,
    handle: unknown,
  ): Node => ({tag, name, props: props ?? {}, handle, children: []}),
  cloneNode: (node: Node) => copy(node),
  cloneNodeWithNewChildren: (node: Node, children: Node[] = []) =>
    copy(node, {children: [...children]}),
  cloneNodeWithNewProps: (node: Node, props: Properties) =>
    copy(node, {props: {...node.props, ...props}}),
  cloneNodeWithNewChildrenAndProps: (node: Node, ...changes: (Node[] | Properties)[]) => {
    const children = changes.find(change => Array.isArray(change)) ?? [];
    const props = changes.find(change => !Array.isArray(change));
    return copy(node, {children: [...children], props: {...node.props, ...props}});
  },
  createChildSet: (): Node[] => [],
  appendChild: (parent: Node, child: Node) => {
    parent.children.push(child);
    return parent;
  },
  appendChildToSet: (set: Node[], child: Node) => {
    set.push(child);
  },
  completeRoot: (root: number, nodes: Node[]) => {
    const known = new Set(collect(roots.get(root) ?? []).map(({tag}) => tag));
    const added = collect(nodes).filter(({tag}) => !known.has(tag));
    roots.set(root, nodes);
    startTimer(() => {
      added.forEach(tellFirstEvents);
      void tellLayouts();
    });
  },
  registerEventHandler: (handler: SendEvent) => {
    sendEvent = handler;
  },
  measure: async (node: Node, tell: (...box: number[]) => void) => {
    await layOut(getRoots());
    const {x, y, width, height} = getBox(node.tag) ?? NOWHERE;
    const place = findBox(node);
    tell(x, y, width, height, place.x, place.y);
  },
  measureInWindow: async (node: Node, tell: (...box: number[]) => void) => {
    await layOut(getRoots());
    tell(...getEdges(findBox(node)));
  },
  measureLayout: async (
    node: Node,
    outer: Node,
    _fail: () => void,
    tell: (...box: number[]) => void,
  ) => {
    await layOut(getRoots());
    const {x, y, width, height} = findBox(node);
    const around = findBox(outer);
    tell(x - around.x, y - around.y, width, height);
  },
  getBoundingClientRect: (node: Node) => getEdges(findBox(node)),
  findShadowNodeByTag_DEPRECATED: () => null,
  compareDocumentPosition: () => 0,
  findNodeAtPoint: () => {},
  configureNextLayoutAnimation: () => {},
  sendAccessibilityEvent: () => {},
  setIsJSResponder: () => {},
  dispatchCommand: (node: Node, command: string, [x, y]: [x: number, y: number]) => {
    if (command === 'scrollTo') {
      startTimer(() => scrollTo(node, x, y));
    } else if (command === 'scrollToEnd') {
      startTimer(() => scrollTo(node, Number.POSITIVE_INFINITY, Number.POSITIVE_INFINITY));
    } else if (command === 'focus' || command === 'blur') {
      startTimer(() => report(node, FOCUS_EVENTS[command]));
    }
  },
  // React commits what it has moved soon after.
  setNativeProps: () => {},
  unstable_DefaultEventPriority: 32,
  unstable_DiscreteEventPriority: 2,
  unstable_ContinuousEventPriority: 8,
  unstable_IdleEventPriority: 0x1000_0000,
  unstable_getCurrentEventPriority: () => 32,
};

/** By the tag of the view. */
const findAncestors = (tag: number, nodes = getRoots()): Node[] | undefined => {
  for (const node of nodes) {
    const path = node.tag === tag ? [] : findAncestors(tag, node.children);
    if (path) {
      return node.tag === tag ? path : [...path, node];
    }
  }
  return undefined;
};

/** Whether one view lies in another, in the bits that documents use. */
const CONTAINS = 8;
const IS_CONTAINED = 16;
const IS_DISCONNECTED = 1;

/** React Native asks it which views a touch concerns. */
export const viewTree = {
  getParentNode: ({tag}: Node) => findAncestors(tag)?.[0]?.handle ?? null,
  getChildNodes: ({children}: Node) => children.map(({handle}) => handle),
  isConnected: ({tag}: Node) => findAncestors(tag) !== undefined,
  compareDocumentPosition: (node: Node, other: Node) => {
    const isAbove = (above: Node, below: Node) =>
      findAncestors(below.tag)?.some(({tag}) => tag === above.tag);
    if (node.tag === other.tag) {
      return 0;
    }
    return isAbove(node, other) ? IS_CONTAINED : isAbove(other, node) ? CONTAINS : IS_DISCONNECTED;
  },
  getBoundingClientRect: renderer.getBoundingClientRect,
  measure: renderer.measure,
  measureInWindow: renderer.measureInWindow,
  measureLayout: renderer.measureLayout,
};
