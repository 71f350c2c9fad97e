import {NavigationContext} from '@react-navigation/native';
import {createContext, type ReactNode, useContext, useEffect, useState} from 'react';
import {View, type ViewProps} from 'react-native';
import {announce} from '@/platform/screenReader';
import {useNewest} from '@/utils/useNewest';

const SayContext = createContext<((text: string) => void) | undefined>(undefined);

/** Screen readers say the texts inside as soon as they appear or change, unless another page is in front. */
export function LiveRegion(props: ViewProps) {
  const page = useNewest(useContext(NavigationContext));
  const [say] = useState(() => (text: string) => {
    if (page.current?.isFocused() ?? true) {
      announce(text);
    }
  });
  return (
    <SayContext.Provider value={say}>
      <View accessibilityLiveRegion="polite" {...props} />
    </SayContext.Provider>
  );
}

/** For a text that may stand in a live region. */
export function useLiveText(text: ReactNode): void {
  const say = useContext(SayContext);
  useEffect(() => {
    if (typeof text === 'string' && text !== '') {
      say?.(text);
    }
  }, [say, text]);
}
