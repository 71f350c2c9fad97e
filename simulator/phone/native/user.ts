import {getTime, obey} from './machine.ts';
import type {Node, Place} from './places.ts';
import {getPlaces, report, toPage} from './screen.ts';
import {
  bringIntoSight,
  findObstacle,
  getMiddle,
  hasRoom,
  isCut,
  isOpaque,
  takesTouches,
} from './sight.ts';

const readPieces = ({name, props, children}: Node): string[] =>
  name === 'RCTRawText' ? [String(props.text)] : children.flatMap(readPieces);

const readText = (node: Node): string => readPieces(node).join('');

const getLabel = ({props: {accessibilityLabel}}: Node): string =>
  typeof accessibilityLabel === 'string' ? accessibilityLabel : '';

const isText = ({node}: Place): boolean => node.name === 'RCTText';

/** The newest view in reach that carries the label or shows the text, or why the user reaches none. */
const look = (label: string, covers = isOpaque): Place | string => {
  const drawn = getPlaces();
  const readable = drawn.filter(({isReadable}) => isReadable);
  const found = [
    ...readable.filter(place => isText(place) && readText(place.node) === label),
    ...readable.filter(({node}) => getLabel(node) === label),
  ];
  const reached = found.findLast(place => !findObstacle(place, drawn, covers));
  const last = found.at(-1);
  if (reached || !last) {
    return reached ?? 'is not there';
  }
  return found.findLast(bringIntoSight)
    ? 'is not in sight yet'
    : String(findObstacle(last, drawn, covers));
};

/** All on the page, wherever it is scrolled to. */
const findTexts = (): Place[] =>
  getPlaces().filter(place => isText(place) && place.isReadable && hasRoom(place));

// An order that can fail answers with true, or says why the user can't do it.
obey({
  readTexts: () => findTexts().flatMap(({node}) => readPieces(node)),
  findCutTexts: () =>
    findTexts()
      .filter(isCut)
      .map(({node}) => readText(node)),
  shows: (label: string) => {
    const found = look(label);
    return typeof found === 'string' ? found : true;
  },

  /** Taps on what carries the label or shows the text. */
  tap: (label: string) => {
    const found = look(label, other => isOpaque(other) || takesTouches(other));
    if (typeof found === 'string') {
      return found;
    }
    if (!takesTouches(found)) {
      return 'takes no touches';
    }
    const {node, box} = found;
    const {x, y} = getMiddle(box);
    const touch = {identifier: 0, pageX: x, pageY: y, locationX: x - box.x, locationY: y - box.y};
    for (const type of ['topTouchStart', 'topTouchEnd']) {
      const point = {...touch, target: node.tag, timestamp: getTime()};
      const touches = type === 'topTouchStart' ? [point] : [];
      report(node, type, {...point, touches, changedTouches: [point]});
    }
    return true;
  },

  /** Lets the page in the web view tell the app something. */
  tellFromPage: (message: string) => {
    const page = getPlaces().findLast(({node}) => node.name === 'RNCWebView');
    if (!page) {
      return 'has no web page to come from';
    }
    report(page.node, 'topMessage', {...toPage(page.node.props), data: message});
    return true;
  },

  /** What a field reports while the user writes into it. */
  edit: (label: string, text: string, types: string[]) => {
    const found = look(label);
    if (typeof found !== 'string') {
      for (const type of types) {
        report(found.node, type, {eventCount: 1, text});
      }
    }
  },
});
