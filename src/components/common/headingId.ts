import {createContext, useContext} from 'react';

/** The id that a dialog gives to its heading, so that screen readers name the dialog after it. */
export const HeadingIdContext = createContext<string | undefined>(undefined);

/** For a text that may be a heading. */
export function useHeadingId(role: string | undefined): {nativeID?: string} {
  const nativeID = useContext(HeadingIdContext);
  return role === 'header' ? {nativeID} : {};
}
