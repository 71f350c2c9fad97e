import type {ReactElement} from 'react';
import {FreshPage} from '@/components/common/FreshPage';

/** The `screenLayout` of every navigator. */
export const screenLayout = ({children}: {children: ReactElement}) => (
  <FreshPage>{children}</FreshPage>
);
