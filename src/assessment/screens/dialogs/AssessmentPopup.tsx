import {StyleSheet, View} from 'react-native';
import {Text} from '@/components/common/Text';
import {VexaActionButton} from '@/components/common/VexaActionButton';
import {Dialog} from '@/components/dialogs/Dialog';
import {Modal, type SheetControl} from '@/components/dialogs/modal/Modal';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import type {AssessmentPopupContent} from './assessmentPopups';

interface AssessmentPopupProps extends SheetControl {
  displayName: string;
  content: AssessmentPopupContent;
  onLeft: () => void;
  onRight: () => void;
  /** The close cross; there is none without it. */
  onClose?: () => void;
  onBackdropClose?: () => void;
}

/** A white sheet that asks for one of two answers. */
export function AssessmentPopup({
  displayName,
  content: {svg: Picture, title, subtitle, optionLeft, optionRight},
  onLeft,
  onRight,
  onClose,
  onBackdropClose,
  ...sheet
}: AssessmentPopupProps) {
  return (
    <Modal {...sheet} displayName={displayName} onClose={onBackdropClose} withQueue={false}>
      <Dialog
        containerStyle={!onClose && styles.withoutClose}
        hideClose={!onClose}
        onClose={onClose}
      >
        <Picture />
        <Text accessibilityRole="header" isNotTranslated style={styles.title}>
          {title}
        </Text>
        <Text isNotTranslated style={styles.subtitle}>
          {subtitle}
        </Text>
        <View style={styles.options}>
          <VexaActionButton
            buttonContainerStyle={[styles.option, styles.left]}
            buttonText={optionLeft}
            buttonTextStyle={[styles.label, typography.body_medium.GreySemiBold]}
            onPress={onLeft}
          />
          <VexaActionButton
            buttonContainerStyle={[styles.option, styles.right]}
            buttonText={optionRight}
            buttonTextStyle={[styles.label, typography.body_medium.WhiteSemiBold]}
            onPress={onRight}
          />
        </View>
      </Dialog>
    </Modal>
  );
}

const styles = StyleSheet.create({
  withoutClose: {paddingTop: 40},
  title: {
    ...typography.title.DarkSemiBold,
    marginTop: 16,
    marginHorizontal: 24,
    textAlign: 'center',
  },
  subtitle: {
    ...typography.body_medium.DarkGreyRegular,
    marginTop: 8,
    marginHorizontal: 24,
    textAlign: 'center',
  },
  options: {
    alignSelf: 'stretch',
    flexDirection: 'row',
    gap: 12,
    marginTop: 32,
    marginHorizontal: 24,
  },
  // Long labels need two lines on small phones.
  option: {flex: 1, minHeight: 52, paddingHorizontal: 8},
  left: {backgroundColor: colors.light_grey2},
  right: {backgroundColor: colors.primary},
  label: {textAlign: 'center'},
});
