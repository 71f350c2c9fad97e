import {
  NavigationContainerRefContext,
  NavigationContext,
  NavigationRouteContext,
} from '@react-navigation/native';
import {type ReactNode, useContext, useId, useLayoutEffect} from 'react';
import {SheetStackContext} from './SheetLayer';
import type {SheetLevel} from './SheetStack';

interface PortalProps {
  level?: SheetLevel;
  children: ReactNode;
}

/**
 * Draws its children in the app's sheet layer. They keep the navigation and the route of the page that
 * owns them. Without a layer they are drawn in place.
 */
export function Portal({level = 'sheet', children}: PortalProps) {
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
