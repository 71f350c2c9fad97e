import type {ReactElement, ReactNode} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import {icons} from '@/components/icons/icons';
import {Modal, type SheetControl} from './modal/Modal';
import type {SheetProps} from './modal/SlidingSheet';
import {useBottomInset} from './useBottomInset';

interface SlidingDialogProps
  extends SheetControl,
    Pick<SheetProps, 'hasShadow' | 'topBorderRadius'> {
  displayName: string;
  /** What screen readers call it; the heading inside unless given. */
  label?: string;
  /** Lies behind the content, against the sheet's bottom edge. */
  background?: ReactElement;
  /** The sheet has slid in; again when it comes back after another dialog. */
  onModalShow?: () => void;
  children: ReactNode;
}

const fullBackground = (
  <icons.DialogBackgroundOrange height="100%" preserveAspectRatio="xMidYMin slice" width="100%" />
);

/**
 * A sheet with a picture behind its content. It shows at once, without a place in the dialog queue. It
 * makes way for a dialog that comes through the queue, and returns after the last of them.
 */
export const SlidingDialog = ({
  background = fullBackground,
  children,
  ...sheet
}: SlidingDialogProps) => (
  <Modal {...sheet} withQueue={false}>
    <ScrollView bounces={false} style={styles.scroll}>
      <View style={styles.background}>{background}</View>
      <Content>{children}</Content>
    </ScrollView>
  </Modal>
);

/** Asks for the inset within the sheet: the page behind it may have used up its own. */
const Content = ({children}: {children: ReactNode}) => (
  <View style={{paddingBottom: useBottomInset()}}>{children}</View>
);

const styles = StyleSheet.create({
  // As high as its content.
  scroll: {flexGrow: 0},
  background: {...StyleSheet.absoluteFill, justifyContent: 'flex-end'},
});
