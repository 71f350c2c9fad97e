import {type ReactNode, useEffect, useRef} from 'react';
import {type HostInstance, StyleSheet, View, type ViewStyle} from 'react-native';
import {backButton} from '@/platform/backButton';
import {trapFocus} from '@/platform/focusTrap';
import {useNewest} from '@/utils/useNewest';
import {AboveApp} from './AboveApp';
import type {SheetLevel} from './SheetStack';

interface CoveringViewProps {
  level?: SheetLevel;
  /** The keyboard's Escape key, where there is one. */
  onEscape?: () => void;
  style?: ViewStyle;
  children: ReactNode;
}

/** Covers the whole app: what lies beneath gets no touches, no back key and no keyboard focus. */
export function CoveringView({level, ...props}: CoveringViewProps) {
  return (
    <AboveApp level={level}>
      <Cover {...props} />
    </AboveApp>
  );
}

function Cover({onEscape, style, children}: Omit<CoveringViewProps, 'level'>) {
  const view = useRef<HostInstance>(null);
  const handleEscape = useNewest(onEscape);

  useEffect(
    () => (view.current ? trapFocus(view.current, () => handleEscape.current?.()) : undefined),
    [],
  );

  useEffect(() => backButton.subscribe(() => true), []);

  return (
    <View ref={view} role="dialog" aria-modal tabIndex={-1} style={[styles.cover, style]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    justifyContent: 'flex-end',
    overflow: 'hidden',
    // A browser's own ring ignores the width.
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
});
