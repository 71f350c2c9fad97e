import type {ReactElement} from 'react';
import {StyleSheet} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {Dialog} from '@/components/dialogs/Dialog';
import {Button} from '@/components/molecules/Button';
import {automationIDs} from '@/constants/automationIDs';
import {useHasPictureRoom} from '@/hooks/useHasPictureRoom';
import type {TextKey} from '@/i18n/i18n';
import {typography} from '@/theme/typography';

interface AuthMessageDialogProps {
  image: ReactElement;
  title: TextKey;
  subtitle: TextKey;
  positiveAction: {title: TextKey; action: () => void};
  onClose: () => void;
  withSupport?: boolean;
  onSecondaryCta?: () => void;
}

/** The layout of the dialogs that explain why signing in failed. */
export const AuthMessageDialog = ({
  image,
  title,
  subtitle,
  positiveAction,
  onClose,
  withSupport,
  onSecondaryCta,
}: AuthMessageDialogProps) => (
  <Dialog onClose={onClose} onSecondaryCta={onSecondaryCta} withSupport={withSupport}>
    {useHasPictureRoom() && <SvgView svg={image} testID={automationIDs.authMessageDialogImg} />}
    <Text
      accessibilityRole="header"
      style={styles.title}
      testID={automationIDs.authMessageDialogTitle}
    >
      {title}
    </Text>
    <Text style={styles.subtitle} testID={automationIDs.authMessageDialogSubtitle}>
      {subtitle}
    </Text>
    <Button
      onPress={positiveAction.action}
      style={styles.button}
      testID={automationIDs.authMessageDialogButton}
      triggerAnalytics={false}
    >
      {positiveAction.title}
    </Button>
  </Dialog>
);

const styles = StyleSheet.create({
  title: {
    ...typography.title.DarkSemiBold,
    marginTop: 24,
    marginHorizontal: 24,
    textAlign: 'center',
  },
  subtitle: {
    ...typography.body_medium.DarkMedium,
    marginTop: 8,
    marginHorizontal: 24,
    textAlign: 'center',
  },
  button: {alignSelf: 'stretch', marginTop: 24, marginHorizontal: 24},
});
