import {createContext, type ReactNode, useContext, useEffect} from 'react';
import {View, type ViewProps} from 'react-native';
import {announce} from '@/platform/screenReader';

const IsLiveContext = createContext(false);

/** Screen readers say the texts inside as soon as they appear or change. */
export const LiveRegion = (props: ViewProps) => (
  <IsLiveContext.Provider value={true}>
    <View accessibilityLiveRegion="polite" {...props} />
  </IsLiveContext.Provider>
);

/** For a text that may stand in a live region. */
export function useLiveText(text: ReactNode): void {
  const isLive = useContext(IsLiveContext);
  useEffect(() => {
    if (isLive && typeof text === 'string') {
      announce(text);
    }
  }, [isLive, text]);
}
