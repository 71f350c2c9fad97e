import {type ReactElement, Suspense} from 'react';
import {FreshPage} from '@/components/common/FreshPage';

/** The `screenLayout` of every navigator. A screen stays white while its code loads. */
export const screenLayout = ({children}: {children: ReactElement}) => (
  <FreshPage>
    <Suspense fallback={null}>{children}</Suspense>
  </FreshPage>
);
