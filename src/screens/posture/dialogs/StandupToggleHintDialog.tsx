/*
 * Shows a sheet with a picture, a heading and a short explanation, all of them fixed. It holds no
 * state: the owner controls visibility through the sheet's properties, and onClose goes both to
 * the Modal and to the Dialog inside it, so either can ask to close. The heading and the text are
 * written out in English and marked isNotTranslated, as they are not translation keys.
 */
import {StyleSheet} from 'react-native';
import {Text} from '@/components/common/Text';
import {Dialog} from '@/components/dialogs/Dialog';
import {Modal, type SheetControl} from '@/components/dialogs/modal/Modal';
import {icons} from '@/components/icons/icons';
import {typography} from '@/theme/typography';

/** Explains why the user may tell the app that they sit or stand. */
export const StandupToggleHintDialog = ({
  onClose,
  ...sheet
}: SheetControl & {onClose: () => void}) => (
  <Modal {...sheet} displayName="StandupToggleHintDialog" onClose={onClose} topBorderRadius={24}>
    <Dialog onClose={onClose}>
      <icons.IconStandUp height={64} width={64} />
      <Text accessibilityRole="header" isNotTranslated style={styles.title}>
        Are you idle or moving ?
      </Text>
      <Text isNotTranslated style={styles.text}>
        Sometimes we miss it when you are idle or moving. If we don't pick up on it, adjust the
        toggle and it will help us learn your movements.
      </Text>
    </Dialog>
  </Modal>
);

const styles = StyleSheet.create({
  title: {
    ...typography.subtitle.DarkSemiBold,
    marginTop: 16,
    marginHorizontal: 24,
    textAlign: 'center',
  },
  text: {
    ...typography.body_medium.DarkGreyMedium,
    marginTop: 8,
    marginHorizontal: 24,
    textAlign: 'center',
  },
});
