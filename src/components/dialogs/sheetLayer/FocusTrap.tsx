import {type ReactNode, useEffect, useRef} from 'react';
import {type HostInstance, type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {trapFocus} from '@/platform/focusTrap';
import {useNewest} from '@/utils/useNewest';

interface FocusTrapProps {
  /** The keyboard's Escape key, where there is one. */
  onEscape?: () => void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A dialog's room, its content at the bottom. The keyboard's focus stays inside. */
export function FocusTrap({onEscape, style, children}: FocusTrapProps) {
  const view = useRef<HostInstance>(null);
  const handleEscape = useNewest(onEscape);

  useEffect(
    () => (view.current ? trapFocus(view.current, () => handleEscape.current?.()) : undefined),
    [],
  );

  return (
    <View ref={view} role="dialog" aria-modal tabIndex={-1} style={[styles.room, style]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  room: {
    justifyContent: 'flex-end',
    // A browser's own ring ignores the width.
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
});
