import type {KeyboardEvent} from 'react';
import type {LinkKeys} from './types';

export const linkKeys: LinkKeys = follow => ({
  onKeyDown: (event: KeyboardEvent) => {
    if (event.key === 'Enter') {
      event.stopPropagation();
      follow();
    }
  },
});
