/*
 * Draws a full-screen cover with centred content while `visible` is true. The backdrop colour
 * follows from two flags and is merged over the centring style before both reach `CoveringView`.
 */
import type {ReactNode} from 'react';
import {StyleSheet} from 'react-native';
import {CoveringView} from '@/components/dialogs/sheetLayer/CoveringView';
import {colors} from '@/theme/colors';

interface OverlayModalProps {
  /** What screen readers call it. */
  label?: string;
  visible?: boolean;
  /** Lets the screen shine through. */
  transparent?: boolean;
  darkMode?: boolean;
  children?: ReactNode;
}

/** Covers the whole screen and keeps all touches from it. */
export function OverlayModal({
  label,
  visible = false,
  transparent = true,
  darkMode = false,
  children,
}: OverlayModalProps) {
  // Returning null unmounts the children, so state they hold is lost and begins anew at the next
  // showing.
  if (!visible) {
    return null;
  }
  return (
    <CoveringView
      label={label}
      level="overlay"
      style={{...styles.cover, backgroundColor: backdropColor(transparent, darkMode)}}
    >
      {children}
    </CoveringView>
  );
}

function backdropColor(transparent: boolean, darkMode: boolean): string {
  if (darkMode) {
    return transparent ? colors.semi_transparent_black : colors.black;
  }
  // The last two hex digits are the alpha: E6 is 230 of 255, so the white is about 90 % opaque.
  return transparent ? '#FFFFFFE6' : colors.white;
}

const styles = StyleSheet.create({
  cover: {alignItems: 'center', justifyContent: 'center'},
});
