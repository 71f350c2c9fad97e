import {createContext, type ReactNode, useEffect, useState, useSyncExternalStore} from 'react';
import {StyleSheet, View} from 'react-native';
import {guideKeyboard} from '@/platform/focusTrap';
import {SheetStack} from './SheetStack';

export const SheetStackContext = createContext<SheetStack | undefined>(undefined);

/**
 * Wraps the whole app once and draws every sheet, alert, loader and overlay above it. One layer of
 * our own, because a phone can't present two of its own modal windows side by side, while an alert
 * has to show over a dialog.
 */
export function SheetLayer({children}: {children: ReactNode}) {
  const [stack] = useState(() => new SheetStack());
  useEffect(guideKeyboard, []);
  return (
    <SheetStackContext.Provider value={stack}>
      <AppBeneath stack={stack}>{children}</AppBeneath>
      <Sheets stack={stack} />
    </SheetStackContext.Provider>
  );
}

/** Screen readers leave the app alone while something covers it. */
function AppBeneath({stack, children}: {stack: SheetStack; children: ReactNode}) {
  const isCovered = useSyncExternalStore(stack.subscribe, stack.coversApp, () => false);
  const isShielded = useSyncExternalStore(
    stack.subscribe,
    () => stack.isAppShielded,
    () => false,
  );
  return (
    <View style={styles.app} aria-hidden={isCovered}>
      {children}
      {/* Phones would leave out a view that shows nothing. */}
      {isShielded && <View collapsable={false} style={StyleSheet.absoluteFill} />}
    </View>
  );
}

/** Screen readers reach only the one on top. */
function Sheets({stack}: {stack: SheetStack}) {
  const entries = useSyncExternalStore(stack.subscribe, stack.getEntries, stack.getEntries);
  return entries.map(({id, content}, index) => (
    <View
      key={id}
      aria-hidden={stack.coversApp() && index < entries.length - 1}
      pointerEvents="box-none"
      style={StyleSheet.absoluteFill}
    >
      {content}
    </View>
  ));
}

const styles = StyleSheet.create({
  app: {flex: 1},
});
