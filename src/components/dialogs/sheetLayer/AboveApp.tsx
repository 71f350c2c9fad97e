import {
  NavigationContainerRefContext,
  NavigationContext,
  NavigationRouteContext,
} from '@react-navigation/native';
import {type ReactNode, useContext, useId, useLayoutEffect} from 'react';
import {SheetStackContext} from './SheetLayer';
import type {SheetLevel} from './SheetStack';

interface AboveAppProps {
  level?: SheetLevel;
  children: ReactNode;
}

/**
 * Draws its children in the app's sheet layer, still as part of the screen that owns them: they
 * navigate and read their route as if they stood on it. Without a layer they are drawn in place.
 */
export function AboveApp({level = 'sheet', children}: AboveAppProps) {
  const id = useId();
  const stack = useContext(SheetStackContext);
  const container = useContext(NavigationContainerRefContext);
  const navigation = useContext(NavigationContext);
  const route = useContext(NavigationRouteContext);

  useLayoutEffect(() => {
    stack?.put({
      id,
      level,
      content: (
        <NavigationContainerRefContext.Provider value={container}>
          <NavigationContext.Provider value={navigation}>
            <NavigationRouteContext.Provider value={route}>
              {children}
            </NavigationRouteContext.Provider>
          </NavigationContext.Provider>
        </NavigationContainerRefContext.Provider>
      ),
    });
  }, [stack, id, level, container, navigation, route, children]);

  useLayoutEffect(() => () => stack?.remove(id), [stack, id]);

  return stack ? null : children;
}
