/*
 * Draws a dialog with an optional picture, a title, a subtitle and two equally wide buttons. It
 * keeps no state: visibility and the other sheet settings pass through to Modal, and the user's
 * answer goes out through four callbacks, one each for the cross, the backdrop and the two
 * buttons. None of these hides the dialog here, so the owner changes the visibility in its own
 * handlers.
 */
import type {ReactElement, ReactNode} from 'react';
import {type ColorValue, type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {Text} from '@/components/common/Text';
import {Button} from '@/components/molecules/Button';
import type {KeyOrText, TextKey} from '@/i18n/i18n';
import {typography} from '@/theme/typography';
import {Dialog} from './Dialog';
import {Modal, type SheetControl} from './modal/Modal';

interface ModalPopupProps extends SheetControl {
  /** A picture above the title. */
  iconElement?: ReactElement;
  /**
   * Merged after the default icon style, so it can override the full width and the 16 bottom
   * margin.
   */
  iconContainerStyle?: StyleProp<ViewStyle>;
  title: string;
  /**
   * True: the title is final text and skips the catalogue lookup. False, the default, treats it as
   * a key.
   */
  isTitleTranslated?: boolean;
  subtitle: ReactNode;
  isSubtitleTranslated?: boolean;
  onClose: () => void;
  closeIconColor?: ColorValue;
  /**
   * Handed to the sheet as its close handler, apart from the cross's `onClose`, so that an owner
   * can treat the two differently.
   */
  onBackdropClose: () => void;
  neutralLabel?: TextKey;
  onNeutralAction: () => void;
  positiveLabel?: TextKey;
  onPositiveAction: () => void;
}

/** A question with two answers side by side. */
export function ModalPopup({
  iconElement,
  iconContainerStyle,
  title,
  isTitleTranslated = false,
  subtitle,
  isSubtitleTranslated = false,
  onClose,
  closeIconColor,
  onBackdropClose,
  neutralLabel = 'cancel',
  onNeutralAction,
  positiveLabel = 'assesment_already_done_override_2',
  onPositiveAction,
  ...sheet
}: ModalPopupProps & KeyOrText<'title', 'isTitleTranslated'>) {
  return (
    <Modal {...sheet} displayName="ModalPopup" onClose={onBackdropClose}>
      <Dialog closeIconColor={closeIconColor} containerStyle={styles.dialog} onClose={onClose}>
        {iconElement && <View style={[styles.icon, iconContainerStyle]}>{iconElement}</View>}
        <Text accessibilityRole="header" isNotTranslated={isTitleTranslated} style={styles.title}>
          {title}
        </Text>
        <Text isNotTranslated={isSubtitleTranslated} style={styles.subtitle}>
          {subtitle}
        </Text>
        <View style={styles.buttons}>
          <Button
            btnTextStyle={styles.buttonTitle}
            mode="text"
            onPress={onNeutralAction}
            style={styles.button}
            triggerAnalytics={false}
          >
            {neutralLabel}
          </Button>
          <Button
            btnTextStyle={styles.buttonTitle}
            mode="secondary"
            onPress={onPositiveAction}
            style={styles.button}
            triggerAnalytics={false}
          >
            {positiveLabel}
          </Button>
        </View>
      </Dialog>
    </Modal>
  );
}

/**
 * Both buttons share this text style but differ in mode. A colour left in it would be set on both
 * titles alike, so it is taken out first.
 */
const {color: _modeDecides, ...buttonTitle} = typography.body_large.DarkSemiBold;

const styles = StyleSheet.create({
  dialog: {alignItems: 'flex-start'},
  icon: {width: '100%', marginBottom: 16},
  title: {...typography.title.DarkSemiBold, marginHorizontal: 24, textAlign: 'left'},
  subtitle: {...typography.body_medium.DarkGreyMedium, marginTop: 8, marginHorizontal: 24},
  buttons: {
    alignSelf: 'stretch',
    flexDirection: 'row',
    gap: 16,
    marginTop: 24,
    marginHorizontal: 24,
  },
  button: {flex: 1},
  buttonTitle,
});
