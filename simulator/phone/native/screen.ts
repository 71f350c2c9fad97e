import {getTime, obey, startTimer} from './machine.ts';

export const WINDOW = {width: 375, height: 778, scale: 2, fontScale: 1};
const BOX = [0, 0, WINDOW.width, WINDOW.height] as const;
const FRAME = {x: 0, y: 0, width: WINDOW.width, height: WINDOW.height};
const EDGES = {top: 47, left: 0, right: 0, bottom: 34};

type Properties = Record<string, unknown>;

/** One view. React never changes one: it makes a copy. */
interface Node {
  tag: number;
  name: string;
  props: Properties;
  /** Leads React to the component. */
  handle: unknown;
  children: Node[];
}

type SendEvent = (handle: unknown, type: string, event: object) => void;

const roots = new Map<number, Node[]>();
let sendEvent: SendEvent = () => {};

const getRoots = (): Node[] => [...roots.values()].flat();

const copy = (node: Node, changes: Partial<Node> = {}): Node => ({
  ...node,
  children: [...node.children],
  ...changes,
});

const collect = (nodes: readonly Node[]): Node[] =>
  nodes.flatMap(node => [node, ...collect(node.children)]);

const toPage = ({newSource, source}: Properties) => {
  const {uri = 'about:blank'} = Object(newSource ?? source);
  return {url: uri, title: '', loading: false, canGoBack: false, canGoForward: false};
};

/** ms */
const PAGE_LOADING_TIME = 300;

/** What views report by themselves, in ms after they are there, by their name. */
const REPORTS: Record<string, [type: string, delay: number, (props: Properties) => object][]> = {
  RNCSafeAreaProvider: [['topInsetsChange', 0, () => ({insets: EDGES, frame: FRAME})]],
  RNCWebView: [
    ['topLoadingStart', 0, toPage],
    ['topLoadingFinish', PAGE_LOADING_TIME, toPage],
  ],
};

/** Some components draw nothing before they know their size. */
const tellFirstEvents = ({tag, name, props, handle}: Node): void => {
  if (props.onLayout) {
    sendEvent(handle, 'topLayout', {layout: FRAME, target: tag});
  }
  // Not a loop: the phones' engine would give all timers the last of its values.
  REPORTS[name]?.forEach(([type, delay, describe]) => {
    startTimer(() => sendEvent(handle, type, describe(props)), delay);
  });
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
    startTimer(() => added.forEach(tellFirstEvents));
  },
  registerEventHandler: (handler: SendEvent) => {
    sendEvent = handler;
  },
  measure: (_: Node, tell: (...box: number[]) => void) => tell(...BOX, 0, 0),
  measureInWindow: (_: Node, tell: (...box: number[]) => void) => tell(...BOX),
  measureLayout: (_: Node, _of: Node, _fail: () => void, tell: (...box: number[]) => void) =>
    tell(...BOX),
  getBoundingClientRect: () => BOX,
  findShadowNodeByTag_DEPRECATED: () => null,
  compareDocumentPosition: () => 0,
  findNodeAtPoint: () => {},
  configureNextLayoutAnimation: () => {},
  sendAccessibilityEvent: () => {},
  setIsJSResponder: () => {},
  dispatchCommand: (node: Node, command: string) => {
    if (command === 'focus' || command === 'blur') {
      startTimer(() => sendEvent(node.handle, FOCUS_EVENTS[command], {target: node.tag}));
    }
  },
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

const readText = (node: Node): string =>
  node.name === 'RCTRawText' ? String(node.props.text) : node.children.map(readText).join('');

const isHidden = ({props}: Node): boolean =>
  props.accessibilityElementsHidden === true ||
  props.importantForAccessibility === 'no-hide-descendants';

/** What a screen reader could reach, the newest page last. */
const getShown = (nodes: readonly Node[] = getRoots()): Node[] =>
  nodes.flatMap(node => (isHidden(node) ? [] : [node, ...getShown(node.children)]));

const getLabel = (node: Node): string =>
  typeof node.props.accessibilityLabel === 'string' ? node.props.accessibilityLabel : '';

const find = (label: string): Node | undefined =>
  getShown().findLast(node => getLabel(node) === label) ??
  getShown().findLast(node => node.name === 'RCTText' && readText(node) === label);

const ROLES = ['button', 'tab', 'link', 'checkbox', 'switch', 'radio', 'menuitem'];

obey({
  readTexts: () =>
    getShown()
      .filter(({name}) => name === 'RCTRawText')
      .map(readText),
  readControls: () =>
    getShown()
      .filter(({props}) => ROLES.includes(String(props.accessibilityRole ?? props.role)))
      .map(node => getLabel(node) || readText(node)),
  shows: (label: string) => find(label) !== undefined,

  /** Taps on what carries the label or shows the text; false when nothing does. */
  tap: (label: string) => {
    const node = find(label);
    if (!node) {
      return false;
    }
    const touch = {identifier: 0, target: node.tag, pageX: 9, pageY: 9, locationX: 1, locationY: 1};
    for (const type of ['topTouchStart', 'topTouchEnd']) {
      const point = {...touch, timestamp: getTime()};
      const touches = type === 'topTouchStart' ? [point] : [];
      sendEvent(node.handle, type, {...point, touches, changedTouches: [point]});
    }
    return true;
  },

  /** Lets the page in the web view tell the app something; false when there is none. */
  tellFromPage: (message: string) => {
    const page = getShown().findLast(({name}) => name === 'RNCWebView');
    if (page) {
      sendEvent(page.handle, 'topMessage', {...toPage(page.props), data: message});
    }
    return page !== undefined;
  },

  /** What a field reports while the user writes into it. */
  edit: (label: string, text: string, types: string[]) => {
    const node = find(label);
    for (const type of node ? types : []) {
      sendEvent(node?.handle, type, {target: node?.tag, eventCount: 1, text});
    }
  },
});
