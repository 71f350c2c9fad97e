import type {Box} from '../layout/View.ts';
import {WINDOW} from '../window.ts';
import {getBox} from './boxes.ts';
import {type Place, placeAll} from './places.ts';
import {getRoots, scrollBy} from './screen.ts';

export const getMiddle = ({x, y, width, height}: Box) => ({x: x + width / 2, y: y + height / 2});

const holds = (box: Box, {x, y}: {x: number; y: number}): boolean =>
  x > box.x && x < box.x + box.width && y > box.y && y < box.y + box.height;

const isFlat = ({width, height}: Box): boolean => width < 1 || height < 1;

export const placeDrawn = (): Place[] => placeAll(getRoots()).filter(({isDrawn}) => isDrawn);

/** The view itself comes first. */
const getPath = (place?: Place): Place[] => (place ? [place, ...getPath(place.outer)] : []);

/** Colours are numbers, whose highest byte says how much they hide. */
export const isOpaque = ({node, opacity}: Place): boolean =>
  Number(node.props.backgroundColor) >>> 24 === 0xff && opacity === 1;

export const takesTouches = ({node: {props}}: Place): boolean =>
  props.onStartShouldSetResponder === true && props.pointerEvents !== 'none';

const describe = ({node, box}: Place): string =>
  `${node.props.testID ?? node.name} of ${Math.round(box.width)} x ${Math.round(box.height)}`;

/** The view that leaves no room to the one in it, if any does. */
const findFlat = (place: Place): Place | undefined =>
  isFlat(place.box) ? place : getPath(place).find(({box, room}) => isFlat(box) && isFlat(room));

export const hasRoom = (place: Place): boolean => !findFlat(place);

/** What keeps the user from the middle of a view; nothing where they reach it. */
export const findObstacle = (
  place: Place,
  drawn: readonly Place[],
  covers: (other: Place) => boolean,
): string | undefined => {
  const flat = findFlat(place);
  if (flat) {
    return `has no room in ${describe(flat)}`;
  }
  if (place.opacity === 0) {
    return 'is transparent';
  }
  const middle = getMiddle(place.box);
  if (!holds(place.seen, middle)) {
    return 'is out of sight';
  }
  const cover = drawn
    .slice(drawn.indexOf(place) + 1)
    .findLast(
      other => holds(other.seen, middle) && covers(other) && !getPath(other).includes(place),
    );
  return cover && `lies beneath ${describe(cover)}`;
};

const scrollsSideways = ({node, box}: Place): boolean =>
  node.name.endsWith('ScrollView') &&
  node.children.some(({tag}) => Number(getBox(tag)?.width) > box.width + 1);

/** Whether nobody can read a text to its end. */
export const isCut = ({box, outer}: Place): boolean =>
  box.isTooLow === true ||
  (!getPath(outer).some(scrollsSideways) && (box.x < -1 || box.x + box.width > WINDOW.width + 1));

/** Scrolls like a user who looks for the view; false where that changes nothing. */
export const bringIntoSight = ({box, outer}: Place): boolean =>
  getPath(outer).some(({node, box: frame}) => {
    const from = getMiddle(frame);
    const to = getMiddle(box);
    return (
      node.name.endsWith('ScrollView') &&
      node.props.scrollEnabled !== false &&
      scrollBy(node, to.x - from.x, to.y - from.y)
    );
  });
