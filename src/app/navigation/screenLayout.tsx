import {type ReactElement, Suspense} from 'react';

/** Around each screen of a navigator: the page stays white for the moment in which its code loads. */
export const screenLayout = ({children}: {children: ReactElement}) => (
  <Suspense fallback={null}>{children}</Suspense>
);
