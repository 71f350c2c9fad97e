/*
 * Draws a card with a title, optional icon, subtitle and support link, and one main button. The
 * alert type picks the background, and the white type also switches the texts, cross, icon and
 * button to variants that stand out on white. The card is then put in a Modal outside the dialog
 * queue, or returned bare for drawing in place. Presses go straight to the owner's callbacks and
 * nothing here hides the alert.
 */
import {type ReactElement, useContext} from 'react';
import {ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {SafeAreaInsetsContext} from 'react-native-safe-area-context';
import {LinkText} from '@/components/atoms/LinkText';
import {SvgView} from '@/components/atoms/SvgView';
import {useControlName} from '@/components/common/useControlName';
import {icons} from '@/components/icons/icons';
import {Button} from '@/components/molecules/Button';
import {automationIDs} from '@/constants/automationIDs';
import {useHasPictureRoom} from '@/hooks/useHasPictureRoom';
import type {TextKey} from '@/i18n/i18n';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {Modal, type SheetControl} from '../modal/Modal';
import {useBottomInset} from '../useBottomInset';
import {AlertTypes} from './AlertTypes';

export interface AlertProps extends SheetControl {
  /**
   * Decides the colours alone; texts, icon and behaviour come from the other props.
   */
  type: AlertTypes;
  /** The close cross. */
  onClose?: () => void;
  /**
   * Handed to the sheet as its close handler. The cross does not call it, so an owner that wants
   * both to dismiss passes both.
   */
  onBackdropClose?: () => void;
  /** The main button. */
  onGotIt: () => void;
  /**
   * Runs when the support link is pressed, which is drawn when `contactSupport` is true.
   */
  onContactSupport?: () => void;
  /**
   * Left out when the screen has no room for pictures.
   */
  icon?: ReactElement;
  title: TextKey;
  /**
   * Left out when empty. Unlike in TitledModal, the default here is to treat it as a catalogue
   * key.
   */
  subtitle?: string;
  /** False: the subtitle is final text, not a catalogue key. */
  subTitleTranslated?: boolean;
  /**
   * False takes away the escape handler along with the cross, so neither leads to `onClose`.
   */
  isCloseIcon?: boolean;
  /**
   * Off by default, and used just when the alert is a sheet.
   */
  hasBackdrop?: boolean;
  /** Shows the link to support. */
  contactSupport?: boolean;
  /**
   * The main button's text, "got_it" unless given.
   */
  positiveClickLabel?: TextKey;
  displayName?: string;
  /** False: drawn in place, without a sheet; the owner then draws it only while it should show. */
  modal?: boolean;
}

/**
 * The Record type makes the compiler ask for a colour whenever a type is added to the enum.
 */
const cardColors: Record<AlertTypes, string> = {
  [AlertTypes.Success]: colors.alert.success,
  [AlertTypes.Error]: colors.alert.error,
  [AlertTypes.Info]: colors.alert.info,
  [AlertTypes.Default]: colors.white,
};

/** A short coloured card at the bottom of the screen that tells how something went. */
export function Alert({
  type,
  onClose,
  onBackdropClose,
  onGotIt,
  onContactSupport,
  icon,
  title,
  subtitle,
  subTitleTranslated = true,
  isCloseIcon = true,
  hasBackdrop = false,
  contactSupport = false,
  positiveClickLabel = 'got_it',
  displayName = 'Alert',
  modal = true,
  ...sheet
}: AlertProps) {
  // The cross is a bare icon, so screen readers need this name for it.
  const closeLabel = useControlName('close');
  const isWhite = type === AlertTypes.Default;
  // Leaves 24 above the bottom inset, but at least 56 on a coloured card. With an inset of 34 both
  // kinds get 58; with no inset a coloured card gets 56 and a white one 24. The minimum stops
  // mattering from an inset of 32 upwards.
  const paddingBottom = Math.max(24 + useBottomInset(), isWhite ? 0 : 56);
  const hasPictureRoom = useHasPictureRoom();
  // Read from the context, since the library's own hook throws without a provider. Here a missing
  // provider gives undefined, and so no top margin.
  const top = useContext(SafeAreaInsetsContext)?.top;
  // Also used for the pressed button's border, which then blends into the card.
  const backgroundColor = cardColors[type];

  // A scroll view, so that a card taller than its space can still be read to the end. The top
  // margin and rounded upper corners are added in place, where no sheet supplies them.
  const card = (
    <ScrollView
      bounces={false}
      contentContainerStyle={[styles.card, {paddingBottom}]}
      style={[styles.scroll, {backgroundColor}, !modal && [styles.inPlace, {marginTop: top}]]}
    >
      {isCloseIcon && (
        <TouchableOpacity
          accessibilityLabel={closeLabel}
          accessibilityRole="button"
          hitSlop={12}
          onPress={() => {
            // The wrapper keeps the press event from reaching the owner, and without `onClose` the
            // press does nothing.
            onClose?.();
          }}
          style={styles.close}
        >
          <SvgView
            svg={<icons.IconClose fill={isWhite ? colors.crossColor : colors.white} />}
            testID={automationIDs.alertCloseIcon}
          />
        </TouchableOpacity>
      )}
      {icon && hasPictureRoom && <SvgView style={isWhite && styles.ringedIcon} svg={icon} />}
      <LinkText
        accessibilityRole="header"
        style={[styles.title, isWhite && styles.darkTitle]}
        testID={automationIDs.alertTitle}
      >
        {title}
      </LinkText>
      {!!subtitle && (
        <LinkText
          isNotTranslated={!subTitleTranslated}
          style={[styles.subtitle, isWhite && styles.darkSubtitle]}
          testID={automationIDs.alertSubtitle}
        >
          {subtitle}
        </LinkText>
      )}
      <View style={styles.actions}>
        {contactSupport && (
          <LinkText
            onPress={onContactSupport}
            style={[styles.support, isWhite && styles.darkSubtitle]}
          >
            contact_support
          </LinkText>
        )}
        <Button
          // On a white card a white button would not be seen.
          btnStyle={!isWhite && styles.whiteButton}
          btnStylePressed={{borderColor: backgroundColor}}
          onPress={onGotIt}
          style={styles.button}
        >
          {positiveClickLabel}
        </Button>
      </View>
    </ScrollView>
  );

  // `withQueue` stands after the spread, so an owner cannot put the alert in the queue through the
  // sheet settings. Escape is tied to the cross: it calls the same `onClose`, and is not offered
  // when there is no cross.
  return modal ? (
    <Modal
      {...sheet}
      displayName={displayName}
      hasBackdrop={hasBackdrop}
      onClose={onBackdropClose}
      onEscape={isCloseIcon ? onClose : undefined}
      withQueue={false}
    >
      {card}
    </Modal>
  ) : (
    card
  );
}

/**
 * The actions row wraps, so a long support link and a wide button take a row each, 16 apart in
 * both directions.
 */
const styles = StyleSheet.create({
  // As high as its content.
  scroll: {flexGrow: 0},
  card: {gap: 8, paddingTop: 24, paddingHorizontal: 24},
  inPlace: {borderTopLeftRadius: 24, borderTopRightRadius: 24},
  close: {alignSelf: 'flex-end'},
  // The icons' discs are as white as the card.
  ringedIcon: {
    alignSelf: 'flex-start',
    borderWidth: 1,
    borderColor: colors.athens_grey,
    borderRadius: 25,
  },
  title: {...typography.title.WhiteSemiBold, marginTop: 8},
  darkTitle: {color: colors.dark_text},
  subtitle: typography.body_medium.WhiteMedium,
  darkSubtitle: {color: colors.abbey},
  actions: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 16,
    marginTop: 16,
  },
  support: {
    ...typography.body_medium.WhiteSemiBold,
    flexShrink: 1,
    textDecorationLine: 'underline',
  },
  // At the end of the row, with or without the link before it.
  button: {minWidth: 136, maxWidth: '100%', marginLeft: 'auto'},
  whiteButton: {backgroundColor: colors.white},
});
