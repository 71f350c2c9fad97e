import {type ReactNode, useEffect, useId, useRef} from 'react';
import {type HostInstance, type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {HeadingIdContext} from '@/components/common/headingId';
import {trapFocus} from '@/platform/focusTrap';
import {useNewest} from '@/utils/useNewest';

interface FocusTrapProps {
  /** What screen readers call it; the heading inside unless given. */
  label?: string;
  /** The keyboard's Escape key, or the gesture that closes something in VoiceOver. */
  onEscape?: () => void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A dialog that fills its parent, with its content at the bottom. The keyboard's focus stays inside. */
export function FocusTrap({label, onEscape, style, children}: FocusTrapProps) {
  const view = useRef<HostInstance>(null);
  const handleEscape = useNewest(onEscape);
  const headingId = useId();

  useEffect(
    () => (view.current ? trapFocus(view.current, () => handleEscape.current?.()) : undefined),
    [],
  );

  return (
    <View
      ref={view}
      role="dialog"
      aria-label={label}
      aria-labelledby={label ? undefined : headingId}
      aria-modal
      // Android moves TalkBack only to views that count for it.
      importantForAccessibility="yes"
      onAccessibilityEscape={onEscape}
      tabIndex={-1}
      style={[styles.room, style]}
    >
      <HeadingIdContext.Provider value={headingId}>{children}</HeadingIdContext.Provider>
    </View>
  );
}

const styles = StyleSheet.create({
  room: {
    justifyContent: 'flex-end',
    // With its default style a browser draws a focus ring whatever its width.
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
});
