import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {Loader} from '@/components/atoms/Loader';
import {IconButton} from '@/components/common/IconButton';
import {IconButtonModes} from '@/components/common/iconButtonModes';
import {LightStatusBar} from '@/components/common/LightStatusBar';
import {LazyAsset} from '@/components/media/assets/LazyAsset';
import {AnalyticEducationType} from '@/constants/analyticValues';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {LogEventProps} from '@/constants/logEventProps';
import {type QAEvent, QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {Analytics} from '@/services/analytics/Analytics';
import {AssetsRepository} from '@/services/assets/AssetsRepository';
import {Logger} from '@/services/logger/Logger';
import {colors} from '@/theme/colors';
import {useSoundOnce} from '../useSoundOnce';
import type {LessonViewProps} from './LessonViewProps';

/** ms */
const SOUND_DELAY = 750;

/** A film, after a few spoken words if the lesson has some. */
export function EducationVideo({
  playlistItem,
  playlistLength,
  onEducationSkip,
  onEducationComplete,
}: LessonViewProps) {
  const {code, title, desc, ordinal, items, verbalInstructions} = playlistItem;
  const relaxEducation = verbalInstructions?.relaxEducation;
  const {top} = useSafeAreaInsets();
  const [isEnabled, setIsEnabled] = useState(!relaxEducation);
  const [isLoaded, setIsLoaded] = useState(false);

  const logFailure = (event: QAEvent, text: string, error: unknown) =>
    Logger.log(
      LogSeverity.ERROR,
      LogTag.PLAYLIST,
      event,
      `${LogEventProps.ERROR}${text}${code}, error:${JSON.stringify(error)}`,
    );

  useSoundOnce(relaxEducation, {
    isDue: !isEnabled,
    delay: SOUND_DELAY,
    onEnd: outcome => {
      if (outcome === 'failed') {
        logFailure(QAEvents.EDUCATION_AUDIO_FAILED, ' : education code ', outcome);
      }
      setIsEnabled(true);
    },
  });

  const reportStart = () => {
    setIsLoaded(true);
    void Analytics.sendEvent(AnalyticEvents.playlist_education_start, {
      screenName: AnalyticScreens.exerciseEducation,
      educationCode: code,
      educationTitle: title,
      educationType: AnalyticEducationType.VIDEO,
    });
  };

  return (
    <View style={styles.page}>
      <LightStatusBar />
      {!isLoaded && (
        <View style={styles.loader}>
          <Loader darkMode />
        </View>
      )}
      <LazyAsset
        onError={url => {
          // A film that is still on its way shows when it has come.
          if (AssetsRepository.isAbsent(url)) {
            logFailure(QAEvents.EDUCATION_VIDEO_FAILED, ': education code ', 'absent');
            onEducationSkip();
          }
        }}
        style={StyleSheet.absoluteFill}
        url={items[0]?.file ?? ''}
        videoProps={{
          headerTitle: title,
          index: ordinal,
          length: playlistLength,
          desc,
          disabled: !isEnabled,
          onSkip: onEducationSkip,
          onComplete: onEducationComplete,
          onLoad: reportStart,
          onVideoError: error =>
            logFailure(QAEvents.EDUCATION_VIDEO_FAILED, ': education code ', error),
        }}
      />
      {/* The player has a close button of its own, which comes with the first tap. */}
      {!(isLoaded && isEnabled) && (
        <IconButton
          mode={IconButtonModes.close}
          onPress={onEducationSkip}
          style={[styles.close, {top: top + 16}]}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: colors.black},
  loader: {...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center'},
  close: {position: 'absolute', left: 24, borderRadius: 16, backgroundColor: colors.white},
});
