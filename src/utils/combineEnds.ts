type End = () => void;

/** Makes one function of several that each end something. */
export const combineEnds =
  (...ends: readonly End[]): End =>
  () => {
    for (const end of ends) {
      end();
    }
  };
