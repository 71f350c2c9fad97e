import type {Box, Point, View} from '../layout/View.ts';
import {WINDOW} from '../window.ts';
import {getBox} from './boxes.ts';

/** One view. React never changes one: it makes a copy. */
export interface Node extends View {
  /** Leads React to the component. */
  handle: unknown;
  children: Node[];
}

/** Where a view is on the screen. */
export interface Place {
  node: Node;
  box: Box;
  /** What the edges of the views around it leave of it. */
  seen: Box;
  /** Where its own views can be seen. */
  room: Box;
  /** The view around it. */
  outer?: Place;
  /** Whether a screen reader could reach it. */
  isReadable: boolean;
  /** Of all that is drawn there, from 0 to 1. */
  opacity: number;
}

export const SCREEN: Box = {x: 0, y: 0, width: WINDOW.width, height: WINDOW.height};
const START: Point = {x: 0, y: 0};

/** How far each scroll view is scrolled, by its tag. */
export const scrolled = new Map<number, Point>();

export const cut = (box: Box, edges: Box): Box => {
  const x = Math.max(box.x, edges.x);
  const y = Math.max(box.y, edges.y);
  const width = Math.min(box.x + box.width, edges.x + edges.width) - x;
  const height = Math.min(box.y + box.height, edges.y + edges.height) - y;
  return {x, y, width: Math.max(0, width), height: Math.max(0, height)};
};

/** How far the view is drawn from its place, by animations above all. */
const getShift = ({props: {transform}}: Node): Point => {
  const steps: Record<string, unknown>[] = Array.isArray(transform) ? transform : [];
  const add = (name: string) => steps.reduce((sum, step) => sum + (Number(step[name]) || 0), 0);
  return {x: add('translateX'), y: add('translateY')};
};

const isHidden = ({props}: Node): boolean =>
  props.accessibilityElementsHidden === true ||
  props.importantForAccessibility === 'no-hide-descendants';

const place = (node: Node, own: Box, outer?: Place): Place => {
  const {overflow = 'visible', opacity} = node.props;
  const corner = outer?.box ?? START;
  const scroll = (outer && scrolled.get(outer.node.tag)) ?? START;
  const shift = getShift(node);
  const box = {
    ...own,
    x: corner.x + own.x + shift.x - scroll.x,
    y: corner.y + own.y + shift.y - scroll.y,
  };
  const edges = outer?.room ?? SCREEN;
  const seen = cut(box, edges);
  return {
    node,
    box,
    seen,
    room: overflow === 'visible' ? edges : seen,
    outer,
    isReadable: outer?.isReadable !== false && !isHidden(node),
    opacity: (outer?.opacity ?? 1) * Number(opacity ?? 1),
  };
};

const getLevel = ({props}: Node): number => Number(props.zIndex) || 0;

/** All views on the screen, in the order in which phones draw them. */
export const placeAll = (nodes: readonly Node[], outer?: Place, places: Place[] = []): Place[] => {
  for (const node of [...nodes].sort((one, other) => getLevel(one) - getLevel(other))) {
    const box = getBox(node.tag);
    // The library for screens takes away those that lie beneath others.
    if (box && node.props.activityState !== 0) {
      const found = place(node, box, outer);
      places.push(found);
      placeAll(node.children, found, places);
    }
  }
  return places;
};
