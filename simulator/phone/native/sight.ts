import type {Box} from '../layout/View.ts';
import {getBox} from './boxes.ts';
import {cut, type Place} from './places.ts';
import {scrollBy} from './screen.ts';

export const getMiddle = ({x, y, width, height}: Box) => ({x: x + width / 2, y: y + height / 2});

const holds = (box: Box, {x, y}: {x: number; y: number}): boolean =>
  x > box.x && x < box.x + box.width && y > box.y && y < box.y + box.height;

const isFlat = ({width, height}: Box): boolean => width < 1 || height < 1;

/** The view itself comes first. */
const getPath = (place?: Place): Place[] => (place ? [place, ...getPath(place.outer)] : []);

/** Colours are numbers, whose highest byte says how much they hide. */
export const isOpaque = ({node, opacity}: Place): boolean =>
  Number(node.props.backgroundColor) >>> 24 === 0xff && opacity === 1;

/** Even a view that shows nothing keeps touches from those beneath it, unless it lets them through. */
export const takesTouches = (place: Place): boolean =>
  place.node.props.pointerEvents !== 'box-none' &&
  getPath(place).every(({node}) => node.props.pointerEvents !== 'none');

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

const isScrollView = ({node}: Place): boolean => node.name.endsWith('ScrollView');

const scrollsSideways = (place: Place): boolean =>
  isScrollView(place) &&
  place.node.children.some(({tag}) => Number(getBox(tag)?.width) > place.box.width + 1);

/** Whether a text ends in the middle, however far the user scrolls. */
export const isCut = ({box, seen, outer}: Place): boolean => {
  const path = getPath(outer);
  const whole = cut(box, path.find(isScrollView)?.room ?? box);
  const width = path.some(scrollsSideways) ? whole.width : box.width;
  return (
    box.isTooLow === true ||
    (!isFlat(seen) && (width > seen.width + 1 || whole.height > seen.height + 1))
  );
};

/** Scrolls like a user who looks for the view; false where that changes nothing. */
export const bringIntoSight = ({box, outer}: Place): boolean =>
  getPath(outer)
    .filter(isScrollView)
    .some(({node, box: frame}) => {
      const from = getMiddle(frame);
      const to = getMiddle(box);
      return node.props.scrollEnabled !== false && scrollBy(node, to.x - from.x, to.y - from.y);
    });
