/*
 * Shows an animation with a title and a subtitle in a sheet, plays one sound, and then tells the
 * caller through `alertCallback` that it is over. The sheet does not close itself: the callback's
 * owner has to do that, and `useSoundOnce` decides when the callback is due.
 */
import {StyleSheet, View} from 'react-native';
import {Text} from '@/components/common/Text';
import type {SheetControl} from '@/components/dialogs/modal/Modal';
import {useBottomInset} from '@/components/dialogs/useBottomInset';
import {AnimationSingle} from '@/components/media/animations';
import {automationIDs} from '@/constants/automationIDs';
import {useLater} from '@/hooks/useLater';
import type {TextKey} from '@/i18n/i18n';
import type {AnimationFile} from '@/platform/animation';
import {typography} from '@/theme/typography';
import {useSoundOnce} from '../useSoundOnce';
import {WorkoutModal} from './WorkoutModal';

interface CongratulationAlertProps extends SheetControl {
  json: AnimationFile;
  title: TextKey;
  subtitle: TextKey;
  audioUrl: string;
  /** The sound has ended, or can't be heard. */
  alertCallback: (isFinished: true) => void;
}

/** ms */
const SOUND_DELAY = 750;
/** How long the alert stays when there is nothing to hear. ms */
const SILENT_DURATION = 2000;

/**
 * Used twice: as the least height of the content and as the base of the figure's upward shift.
 */
const CONTENT_HEIGHT = 370;
const FIGURE_SIZE = 300;

export function CongratulationAlert({
  json,
  title,
  subtitle,
  audioUrl,
  alertCallback,
  ...sheet
}: CongratulationAlertProps) {
  const later = useLater();
  const paddingBottom = useBottomInset() + 24;

  // `isDue` ties the sound to the visible sheet, because the component may be mounted long before
  // it is opened.
  useSoundOnce(audioUrl, {
    isDue: sheet.isVisible,
    delay: SOUND_DELAY,
    // A failed sound ends at once, so the callback then waits 2000 ms to leave time for reading.
    // Any other outcome passes on without a further wait.
    onEnd: outcome => {
      if (outcome === 'failed') {
        later(SILENT_DURATION, () => alertCallback(true));
      } else {
        alertCallback(true);
      }
    },
  });

  return (
    <WorkoutModal {...sheet} displayName="CongratulationAlert" overflow>
      <View style={[styles.content, {paddingBottom}]}>
        <AnimationSingle
          source={json}
          style={styles.figure}
          testID={automationIDs.alertAnimation}
        />
        <Text accessibilityRole="header" style={styles.title} testID={automationIDs.alertTitle}>
          {title}
        </Text>
        <Text style={styles.subtitle} testID={automationIDs.alertSubtitle}>
          {subtitle}
        </Text>
      </View>
    </WorkoutModal>
  );
}

/**
 * The figure's top margin is -370 * 0.2 = -74, so 74 of its 300 points stand above the sheet. This
 * needs `overflow` on the modal.
 */
const styles = StyleSheet.create({
  content: {minHeight: CONTENT_HEIGHT, paddingHorizontal: 24},
  figure: {
    alignSelf: 'center',
    marginTop: -CONTENT_HEIGHT * 0.2,
    marginBottom: 'auto',
    width: FIGURE_SIZE,
    height: FIGURE_SIZE,
  },
  title: {...typography.h4.DarkSemiBold, marginTop: 16, textAlign: 'center'},
  subtitle: {
    ...typography.body_large.DarkGreyMedium,
    marginTop: 4,
    marginBottom: 8,
    textAlign: 'center',
  },
});
