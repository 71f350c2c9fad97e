import {type ReactElement, useEffect} from 'react';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {SlidingDialog} from '@/components/dialogs/SlidingDialog';
import {icons} from '@/components/icons/icons';
import {PopupButtonText} from '@/constants/analyticPopups';
import {SCREEN_HEIGHT} from '@/constants/appConstants';
import {automationIDs} from '@/constants/automationIDs';
import {AnalyticEvents} from '@/constants/brandAnalytics';
import {useTranslation} from '@/i18n/useTranslation';
import {colors} from '@/theme/colors';
import {COLUMN_LABEL_SIZE_LIMIT, typography} from '@/theme/typography';
import {testId} from '@/utils/testId';
import {reportPopup} from '../reportPopup';

interface PauseProps {
  isVisible: boolean;
  onResume: () => void;
  onRestart: () => void;
  onSkip: () => void;
}

export function Pause({isVisible, onResume, onRestart, onSkip}: PauseProps) {
  const {t} = useTranslation();
  useEffect(() => {
    if (isVisible) {
      reportPopup.pause({eventName: AnalyticEvents.popup_shown});
    }
  }, [isVisible]);

  const choose = (act: () => void, eventName: string, buttonText: string) => () => {
    act();
    reportPopup.pause({eventName, buttonText});
  };
  const {popup_main_cta_tapped, popup_secondary_cta_tapped} = AnalyticEvents;

  return (
    <SlidingDialog displayName="PauseDialog" isVisible={isVisible} label={t('paused')}>
      <View style={styles.row}>
        <Choice
          icon={<icons.IconRestart stroke={colors.white} />}
          onPress={choose(onRestart, popup_secondary_cta_tapped, PopupButtonText.RESTART)}
          text="restart"
        />
        <Choice
          icon={<icons.IconPlayResumeWhite />}
          isMain
          onPress={choose(onResume, popup_main_cta_tapped, PopupButtonText.RESUME)}
          text="resume"
        />
        <Choice
          icon={<icons.IconSkip stroke={colors.white} />}
          onPress={choose(onSkip, popup_secondary_cta_tapped, PopupButtonText.SKIP)}
          text="skip"
        />
      </View>
    </SlidingDialog>
  );
}

const choiceIDs = {
  restart: {
    button: automationIDs.pauseDialogRestartButton,
    icon: automationIDs.pauseDialogRestartIcon,
    text: automationIDs.pauseDialogRestartText,
  },
  resume: {
    button: automationIDs.pauseDialogResumeButton,
    icon: automationIDs.pauseDialogResumeIcon,
    text: automationIDs.pauseDialogResumeText,
  },
  skip: {
    button: automationIDs.pauseDialogSkipButton,
    icon: automationIDs.pauseDialogSkipIcon,
    text: automationIDs.pauseDialogSkipText,
  },
};

interface ChoiceProps {
  text: keyof typeof choiceIDs;
  icon: ReactElement;
  isMain?: boolean;
  onPress: () => void;
}

const Choice = ({text, icon, isMain = false, onPress}: ChoiceProps) => (
  <TouchableOpacity
    accessibilityRole="button"
    {...testId(choiceIDs[text].button)}
    onPress={onPress}
    style={[styles.choice, isMain ? styles.main : styles.side]}
  >
    <SvgView svg={icon} testID={choiceIDs[text].icon} />
    <Text
      maxFontSizeMultiplier={COLUMN_LABEL_SIZE_LIMIT}
      style={isMain ? styles.mainText : styles.sideText}
      testID={choiceIDs[text].text}
    >
      {text}
    </Text>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'flex-end', minHeight: SCREEN_HEIGHT * 0.75},
  choice: {alignItems: 'center', justifyContent: 'center', gap: 8},
  // At least as wide as its word, which stays in the middle.
  main: {minWidth: '30%', paddingBottom: 40},
  side: {flex: 1, minHeight: 48, marginBottom: 72},
  mainText: {...typography.title.WhiteSemiBold, textAlign: 'center'},
  sideText: typography.body_large.WhiteSemiBold,
});
