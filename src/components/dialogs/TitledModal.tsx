/*
 * Builds one dialog body from optional parts and either wraps it in a Modal or returns it bare to
 * be drawn in place. Text given as a string gets the standard box and style, while an element
 * takes the place of the whole box. The component holds no visibility state of its own: the cross,
 * the backdrop and the buttons call back to the owner, which decides what happens next.
 */
import {isValidElement, type ReactElement} from 'react';
import {
  type ColorValue,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import {LinkText} from '@/components/atoms/LinkText';
import {Button} from '@/components/molecules/Button';
import {SCREEN_WIDTH} from '@/constants/appConstants';
import {useHasPictureRoom} from '@/hooks/useHasPictureRoom';
import type {TextKey} from '@/i18n/i18n';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {Dialog} from './Dialog';
import {Modal, type SheetControl} from './modal/Modal';

/**
 * One of the two answers. A press runs `onPress` and nothing else here, so closing the dialog is
 * up to that handler.
 */
interface DialogButton {
  /** A catalogue key. */
  title: TextKey;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/**
 * The sheet settings are optional because a dialog drawn in place has no use for them. As a sheet
 * it stays hidden until `isVisible` is given as true.
 */
export interface TitledModalProps extends Partial<SheetControl> {
  displayName: string;
  onClose?: () => void;
  /**
   * For the sheet's own close request. It has no effect when `modal` is false, since no Modal is
   * drawn then.
   */
  onBackdropClose?: () => void;
  closeIconColor?: ColorValue;
  /** A picture at the top. */
  iconElement?: ReactElement;
  /**
   * Comes after the default icon style and so wins over it.
   */
  iconContainerStyle?: StyleProp<ViewStyle>;
  /** A catalogue key, or an element in place of the title. */
  title?: TextKey | ReactElement;
  /**
   * Applies when the title is a key. An element given as the title brings its own style, and
   * `titleContainerStyle` is ignored as well.
   */
  titleStyle?: StyleProp<TextStyle>;
  titleContainerStyle?: StyleProp<ViewStyle>;
  /**
   * Null, undefined and an empty string leave out the box together with its margin.
   */
  subTitle?: string | ReactElement | null;
  subTitleStyle?: StyleProp<TextStyle>;
  subTitleContainerStyle?: StyleProp<ViewStyle>;
  /** The subtitle is final text, not a catalogue key. */
  isSubTitleTranslated?: boolean;
  /**
   * Drawn between the subtitle and the buttons, inside the same 24 side padding.
   */
  body?: ReactElement;
  /**
   * Either button may stand alone; with neither, the row and its top margin are left out.
   */
  neutralButton?: DialogButton;
  positiveButton?: DialogButton;
  /** False: drawn in place, without a sheet; the owner then draws it only while it should show. */
  modal?: boolean;
}

/** The general dialog: picture, title, subtitle, content, and up to two buttons side by side. */
export function TitledModal({
  displayName,
  isVisible = false,
  onClose,
  onBackdropClose,
  closeIconColor = colors.slate_grey,
  iconElement,
  iconContainerStyle,
  title,
  titleStyle,
  titleContainerStyle,
  subTitle,
  subTitleStyle,
  subTitleContainerStyle,
  isSubTitleTranslated = false,
  body,
  neutralButton,
  positiveButton,
  modal = true,
  ...sheet
}: TitledModalProps) {
  // Without room just the picture is dropped; the texts and buttons stay.
  const hasPictureRoom = useHasPictureRoom();
  // Built once for both ways of drawing, so that they cannot drift apart. In the title and
  // subtitle, the element check comes first: an element is also truthy and would otherwise end up
  // inside LinkText.
  const dialog = (
    <Dialog
      closeIconColor={closeIconColor}
      containerStyle={[styles.dialog, !modal && styles.inPlace]}
      onClose={onClose}
    >
      {iconElement && hasPictureRoom && (
        <View style={[styles.icon, iconContainerStyle]}>{iconElement}</View>
      )}
      <View style={styles.column}>
        {isValidElement(title)
          ? title
          : !!title && (
              <View style={[styles.titleBox, titleContainerStyle]}>
                <LinkText accessibilityRole="header" style={[styles.title, titleStyle]}>
                  {title}
                </LinkText>
              </View>
            )}
        {isValidElement(subTitle)
          ? subTitle
          : !!subTitle && (
              <View style={[styles.subTitleBox, subTitleContainerStyle]}>
                <LinkText
                  isNotTranslated={isSubTitleTranslated}
                  style={[styles.subTitle, subTitleStyle]}
                >
                  {subTitle}
                </LinkText>
              </View>
            )}
        {body}
        {(neutralButton || positiveButton) && (
          <View style={styles.buttons}>
            {neutralButton && (
              <Button
                btnStyle={[styles.neutralButton, neutralButton.style]}
                btnStylePressed={styles.neutralButtonPressed}
                btnTextStyle={[styles.neutralTitle, neutralButton.textStyle]}
                mode="secondary"
                onPress={neutralButton.onPress}
                style={styles.neutralBox}
                triggerAnalytics={false}
              >
                {neutralButton.title}
              </Button>
            )}
            {positiveButton && (
              <Button
                btnStyle={positiveButton.style}
                btnTextStyle={positiveButton.textStyle}
                mode="primary"
                onPress={positiveButton.onPress}
                style={styles.positiveButton}
                triggerAnalytics={false}
              >
                {positiveButton.title}
              </Button>
            )}
          </View>
        )}
      </View>
    </Dialog>
  );

  // Props named after the spread win over the same names in `sheet`. In place, `isVisible` and the
  // sheet settings are not read at all.
  return modal ? (
    <Modal {...sheet} displayName={displayName} isVisible={isVisible} onClose={onBackdropClose}>
      {dialog}
    </Modal>
  ) : (
    dialog
  );
}

/**
 * The 48 in the box widths is the column's padding, 24 on each side: a screen 390 wide gives 342,
 * and `maxWidth` holds the box in when the dialog is narrower. The grow factors of 1 and 1000
 * split the free space of a shared row into 1001 parts, so of 100 free points the neutral button
 * gets about 0.1. Alone in a wrapped row, either factor is enough to fill it.
 */
const styles = StyleSheet.create({
  dialog: {alignItems: 'flex-start'},
  inPlace: {borderRadius: 24},
  icon: {width: '100%', marginBottom: 16},
  column: {alignSelf: 'stretch', paddingHorizontal: 24},
  titleBox: {width: SCREEN_WIDTH - 48, maxWidth: '100%', marginBottom: 8},
  title: {...typography.title.DarkSemiBold, textAlign: 'left'},
  subTitleBox: {width: SCREEN_WIDTH - 48, maxWidth: '100%', marginBottom: 16},
  subTitle: typography.body_medium.DarkGreyRegular,
  buttons: {flexDirection: 'row', flexWrap: 'wrap', columnGap: 24, rowGap: 12, marginTop: 8},
  neutralButton: {minWidth: 104, backgroundColor: colors.light_grey2},
  neutralButtonPressed: {borderWidth: 0},
  neutralTitle: typography.subtitle.GreySemiBold,
  // Side by side the positive button takes what is left. Long titles get a row each, and fill it.
  neutralBox: {flexGrow: 1},
  positiveButton: {flexGrow: 1000, minWidth: 0},
});
