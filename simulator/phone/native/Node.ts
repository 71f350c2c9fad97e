import type {View} from '../layout/View.ts';

/** One view. React never changes one: it makes a copy. */
export interface Node extends View {
  /** Leads React to the component. */
  handle: unknown;
  children: Node[];
}
