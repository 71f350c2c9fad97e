import type {ReactNode} from 'react';
import {StyleSheet} from 'react-native';
import {Text} from '@/components/common/Text';
import {Button} from '@/components/molecules/Button';
import {useHasPictureRoom} from '@/hooks/useHasPictureRoom';
import type {TextKey} from '@/i18n/i18n';
import {typography} from '@/theme/typography';
import {Dialog} from './Dialog';
import {Modal, type SheetControl} from './modal/Modal';

interface InfoDialogProps extends SheetControl {
  displayName: string;
  withQueue?: boolean;
  /** The close cross and a press beside the sheet. */
  onClose: () => void;
  /** A catalogue key or final text, like the description. */
  title: string;
  description: string;
  primaryCtaText?: TextKey;
  /** Closes the sheet unless given. */
  onPrimaryCtaPress?: () => void;
  /** A picture above the title. */
  children?: ReactNode;
}

/** A sheet that explains one thing. */
export function InfoDialog({
  displayName,
  withQueue,
  onClose,
  title,
  description,
  primaryCtaText = 'got_it',
  onPrimaryCtaPress = onClose,
  children,
  ...sheet
}: InfoDialogProps) {
  return (
    <Modal {...sheet} displayName={displayName} onClose={onClose} withQueue={withQueue}>
      <Dialog onClose={onClose}>
        {useHasPictureRoom() && children}
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
        <Text style={styles.description}>{description}</Text>
        <Button onPress={onPrimaryCtaPress} style={styles.button} triggerAnalytics={false}>
          {primaryCtaText}
        </Button>
      </Dialog>
    </Modal>
  );
}

const styles = StyleSheet.create({
  title: {
    ...typography.title.DarkSemiBold,
    marginTop: 16,
    marginHorizontal: 24,
    textAlign: 'center',
  },
  description: {
    ...typography.body_medium.DarkGreyMedium,
    marginTop: 8,
    marginHorizontal: 24,
    textAlign: 'center',
  },
  button: {alignSelf: 'stretch', marginTop: 24, marginHorizontal: 24},
});
