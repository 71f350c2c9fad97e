import {type ReactElement, useEffect} from 'react';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {SlidingDialog} from '@/components/dialogs/SlidingDialog';
import {icons} from '@/components/icons/icons';
import {AnalyticPopups, PopupButtonText} from '@/constants/analyticPopups';
import {SCREEN_HEIGHT} from '@/constants/appConstants';
import {automationIDs} from '@/constants/automationIDs';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import type {TextKey} from '@/i18n/i18n';
import {type PopupAnalyticsParams, sendPopupAnalytics} from '@/services/analytics/controlAnalytics';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {testId} from '@/utils/testId';

interface PauseProps {
  isVisible: boolean;
  onResume: () => void;
  onRestart: () => void;
  onSkip: () => void;
}

const report = (event: PopupAnalyticsParams) =>
  sendPopupAnalytics({
    screenName: AnalyticScreens.exercise,
    popupName: AnalyticPopups.PAUSE,
    ...event,
  });

export function Pause({isVisible, onResume, onRestart, onSkip}: PauseProps) {
  useEffect(() => {
    if (isVisible) {
      report({eventName: AnalyticEvents.popup_shown});
    }
  }, [isVisible]);

  const restart = () => {
    onRestart();
    report({
      eventName: AnalyticEvents.popup_secondary_cta_tapped,
      buttonText: PopupButtonText.RESTART,
    });
  };
  const resume = () => {
    onResume();
    report({eventName: AnalyticEvents.popup_main_cta_tapped, buttonText: PopupButtonText.RESUME});
  };
  const skip = () => {
    onSkip();
    report({
      eventName: AnalyticEvents.popup_secondary_cta_tapped,
      buttonText: PopupButtonText.SKIP,
    });
  };

  return (
    <SlidingDialog displayName="PauseDialog" isVisible={isVisible}>
      <View style={styles.row}>
        <Choice
          buttonID={automationIDs.pauseDialogRestartButton}
          icon={<icons.IconRestart stroke={colors.white} />}
          iconID={automationIDs.pauseDialogRestartIcon}
          onPress={restart}
          text="restart"
          textID={automationIDs.pauseDialogRestartText}
        />
        <Choice
          buttonID={automationIDs.pauseDialogResumeButton}
          icon={<icons.IconPlayResumeWhite />}
          iconID={automationIDs.pauseDialogResumeIcon}
          isMain
          onPress={resume}
          text="resume"
          textID={automationIDs.pauseDialogResumeText}
        />
        <Choice
          buttonID={automationIDs.pauseDialogSkipButton}
          icon={<icons.IconSkip stroke={colors.white} />}
          iconID={automationIDs.pauseDialogSkipIcon}
          onPress={skip}
          text="skip"
          textID={automationIDs.pauseDialogSkipText}
        />
      </View>
    </SlidingDialog>
  );
}

interface ChoiceProps {
  text: TextKey;
  textID: string;
  icon: ReactElement;
  iconID: string;
  buttonID: string;
  isMain?: boolean;
  onPress: () => void;
}

const Choice = ({text, textID, icon, iconID, buttonID, isMain = false, onPress}: ChoiceProps) => (
  <TouchableOpacity
    accessibilityRole="button"
    {...testId(buttonID)}
    onPress={onPress}
    style={[styles.choice, isMain ? styles.main : styles.side]}
  >
    <SvgView svg={icon} testID={iconID} />
    <Text style={isMain ? styles.mainText : styles.sideText} testID={textID}>
      {text}
    </Text>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'flex-end', height: SCREEN_HEIGHT * 0.75},
  choice: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  main: {gap: 8, paddingBottom: 40},
  side: {flexDirection: 'row', gap: 6, minHeight: 48, marginBottom: 100},
  mainText: {...typography.title.WhiteSemiBold, textAlign: 'center'},
  sideText: typography.body_large.WhiteSemiBold,
});
