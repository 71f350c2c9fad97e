/** The phone's screen, in points. */
export const WINDOW = {width: 375, height: 778, scale: 2, fontScale: 1};

/** What its corners and the system's bars take of it. */
export const EDGES = {top: 47, left: 0, right: 0, bottom: 34};
