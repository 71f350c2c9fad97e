/** What the layout has to know of a native view. */
export interface View {
  tag: number;
  name: string;
  props: Record<string, unknown>;
  children: View[];
}

export interface Size {
  width: number;
  height: number;
}

/** In points. */
export interface Point {
  x: number;
  y: number;
}

export interface Box extends Point, Size {
  /** Whether it holds fewer lines than its text has. */
  isTooLow?: boolean;
}

/** Where views lie in those around them, by their tags. */
export type Layout = [tag: number, box: Box][];
