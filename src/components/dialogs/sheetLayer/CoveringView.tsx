import {type ReactNode, useContext, useEffect} from 'react';
import {StyleSheet, type ViewStyle} from 'react-native';
import {backButton} from '@/platform/backButton';
import {useNewest} from '@/utils/useNewest';
import {FocusTrap} from './FocusTrap';
import {Portal} from './Portal';
import {SheetStackContext} from './SheetLayer';
import type {SheetLevel} from './SheetStack';

interface CoveringViewProps {
  level?: SheetLevel;
  /** What screen readers call it; the heading inside unless given. */
  label?: string;
  /** Android's back key, or the Escape key of a keyboard. */
  onEscape?: () => void;
  /** It has something to press, and may go with the first tap of a double tap: the app ignores the second. */
  takesTaps?: boolean;
  style?: ViewStyle;
  children: ReactNode;
}

/** Covers the whole app: what lies beneath gets no touches, no back key and no keyboard focus. */
export function CoveringView({level, takesTaps = false, ...props}: CoveringViewProps) {
  const stack = useContext(SheetStackContext);
  useEffect(() => (takesTaps ? () => stack?.shieldApp() : undefined), [takesTaps, stack]);
  return (
    <Portal level={level}>
      <Cover {...props} />
    </Portal>
  );
}

function Cover({style, onEscape, ...props}: Omit<CoveringViewProps, 'level' | 'takesTaps'>) {
  const newest = useNewest({onEscape});
  useEffect(
    () =>
      backButton.subscribe(() => {
        newest.current.onEscape?.();
        return true;
      }),
    [],
  );
  return <FocusTrap onEscape={onEscape} style={[styles.cover, style]} {...props} />;
}

const styles = StyleSheet.create({
  cover: {...StyleSheet.absoluteFill, overflow: 'hidden'},
});
