import {type NavigationProp, useNavigation} from '@react-navigation/native';
import {useEffect, useState} from 'react';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {useDialog} from '@/components/dialogs/useDialog';
import {icons} from '@/components/icons/icons';
import {AnalyticPopups, PopupButtonText} from '@/constants/analyticPopups';
import {IS_ORVELLO} from '@/constants/appConstants';
import {automationIDs} from '@/constants/automationIDs';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import type {TextKey} from '@/i18n/i18n';
import {Analytics} from '@/services/analytics/Analytics';
import type {SettingsStackParams} from '@/services/navigation/routes';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {useNewest} from '@/utils/useNewest';
import {AccountSheet} from './AccountSheet';
import {isOwnerPresent} from './isOwnerPresent';

const REASONS: readonly TextKey[] = [
  'no_longer_relevant',
  'dont_use',
  'too_expensive',
  'technical_issue',
  'privacy_concerns',
  'other',
];

const report = (eventName: string, properties: object = {}) =>
  void Analytics.sendEvent(eventName, {
    screenName: AnalyticScreens.settingsMyAccount,
    popupName: AnalyticPopups.WHY_DELETING,
    eventName,
    ...properties,
  });

interface WhyDeleteOptions {
  /** The phone's lock stayed shut. */
  onRefusal: () => void;
  /** Runs once the sheet has gone. */
  deleteAccount: () => void;
}

/** Asks why the user is leaving, and has the phone make sure that it is they who ask. */
export function useWhyDeleteDialog({onRefusal, deleteAccount}: WhyDeleteOptions) {
  const {navigate} = useNavigation<NavigationProp<SettingsStackParams>>();
  const {isVisible, sheet, hide, toggle} = useDialog();
  const [reason, setReason] = useState<TextKey>();
  const [isChecking, setIsChecking] = useState(false);
  const newestIsVisible = useNewest(isVisible);

  useEffect(() => {
    if (isVisible) {
      report(AnalyticEvents.popup_shown);
    }
  }, [isVisible]);

  const close = (source: string) => {
    void hide();
    report(AnalyticEvents.popup_closed, {source});
  };
  const talk = () => {
    void hide();
    report(AnalyticEvents.talk_with_us_tapped, {buttonText: PopupButtonText.TALK_WITH_US});
    navigate('ContactUs');
  };
  const accept = async () => {
    report(AnalyticEvents.delete_account_feedback, {reason});
    report(AnalyticEvents.delete_account_confimation, {buttonText: PopupButtonText.DELETE});
    setIsChecking(true);
    const isOwner = await isOwnerPresent();
    const hasChangedMind = !newestIsVisible.current;
    await hide();
    setIsChecking(false);
    if (!hasChangedMind) {
      isOwner ? deleteAccount() : onRefusal();
    }
  };

  const Check = IS_ORVELLO ? icons.IconCheckMark : icons.IconCheckCircleNoBorder;
  const dialog = (
    <AccountSheet
      {...sheet}
      buttons={{
        decline: {
          title: 'talk_to_us',
          onPress: talk,
          testID: automationIDs.myAccountDialogWhyDeleteCancelButton,
          testIDTitle: automationIDs.myAccountDialogWhyDeleteCancelTitle,
        },
        accept: {
          title: 'delete_account',
          customButtonColor: colors.red_form,
          disabled: !reason || isChecking,
          onPress: accept,
          testID: automationIDs.myAccountDialogWhyDeleteConfirmButton,
          testIDTitle: automationIDs.myAccountDialogWhyDeleteConfirmTitle,
        },
      }}
      displayName="WhyDeleteDialog"
      onClose={close}
    >
      <Text
        accessibilityRole="header"
        style={styles.title}
        testID={automationIDs.myAccountDialogWhyDeleteTitle}
      >
        why_delete_title
      </Text>
      <View accessibilityRole="radiogroup" style={styles.reasons}>
        {REASONS.map(key => {
          const isChosen = key === reason;
          return (
            <TouchableOpacity
              accessibilityRole="radio"
              aria-checked={isChosen}
              key={key}
              onPress={() => setReason(key)}
              style={[styles.reason, isChosen && styles.chosen]}
            >
              {isChosen && <SvgView svg={<Check height={20} width={20} />} />}
              <Text style={isChosen ? styles.chosenText : styles.text}>{key}</Text>
            </TouchableOpacity>
          );
        })}
      </View>
    </AccountSheet>
  );
  return {isDialogVisible: isVisible, toggleDialog: toggle, dialog};
}

const styles = StyleSheet.create({
  title: {...typography.title.DarkSemiBold, alignSelf: 'stretch'},
  reasons: {alignSelf: 'stretch', gap: 8, marginTop: 16},
  reason: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 48,
    paddingVertical: 8,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderColor: colors.light_grey2,
    borderRadius: 8,
  },
  chosen: {borderColor: colors.primary, backgroundColor: colors.light_grey5},
  text: {...typography.body_medium.DarkRegular, flexShrink: 1},
  chosenText: {...typography.body_medium.DarkSemiBold, flexShrink: 1},
});
