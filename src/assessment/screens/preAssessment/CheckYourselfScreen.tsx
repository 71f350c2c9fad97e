import {observer} from 'mobx-react-lite';
import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';
import {IconButton} from '@/components/common/IconButton';
import {IconButtonModes} from '@/components/common/iconButtonModes';
import {Text} from '@/components/common/Text';
import {useIsInFront} from '@/hooks/useIsInFront';
import {LABEL_SIZE_LIMIT, typography} from '@/theme/typography';
import {useNewest} from '@/utils/useNewest';
import {SEVENTEEN_SECOND_TIMEOUT, TWELVE_SECOND_TIMEOUT} from '../../constants/limits';
import type {vexaCheckYourselfConfig} from '../../constants/pages';
import {useVexaTimer} from '../../hooks/useVexaTimer';
import {useVexaRootStore} from '../../rootStore/useVexaRootStore';
import {BottomCounter} from '../camera/BottomCounter';
import {VexaCamera} from '../camera/VexaCamera';

interface CheckYourselfScreenProps {
  config: typeof vexaCheckYourselfConfig;
  /** The time for it is over. */
  onNext: () => void;
  onBackPress: () => void;
}

/** The user takes their place in front of the camera: first they read how, then they see themselves. */
export const CheckYourselfScreen = observer(function CheckYourselfScreen({
  config: {topContent, middleContent, svg: Outline},
  onNext,
  onBackPress,
}: CheckYourselfScreenProps) {
  const {useDeviceVideos} = useVexaRootStore().vexaQaModeManager;
  // With films from the phone nobody has to stand anywhere.
  const {vexaTimer, restartVexaTimer, cancelVexaTimer} = useVexaTimer(
    useDeviceVideos ? 0 : SEVENTEEN_SECOND_TIMEOUT,
  );
  const newestOnNext = useNewest(onNext);
  const isInFront = useIsInFront();
  useEffect(() => {
    if (!isInFront) {
      return;
    }
    restartVexaTimer(seconds => {
      if (seconds < 0) {
        newestOnNext.current();
      }
    });
    return cancelVexaTimer;
  }, [isInFront, restartVexaTimer, cancelVexaTimer]);
  const isBlurred = useDeviceVideos || vexaTimer > TWELVE_SECOND_TIMEOUT;

  return (
    <VexaCamera
      bottomSection={
        <>
          <IconButton mode={IconButtonModes.back_white} onPress={onBackPress} style={styles.back} />
          <BottomCounter current={vexaTimer} total={SEVENTEEN_SECOND_TIMEOUT} />
        </>
      }
      isActive={isInFront}
      isBlur={isBlurred}
      middleSection={
        <View style={styles.middle}>
          {isBlurred ? (
            <>
              <Text
                accessibilityRole="header"
                isNotTranslated
                maxFontSizeMultiplier={LABEL_SIZE_LIMIT}
                style={styles.title}
              >
                {middleContent.title}
              </Text>
              <Text
                isNotTranslated
                maxFontSizeMultiplier={LABEL_SIZE_LIMIT}
                style={styles.description}
              >
                {middleContent.description}
              </Text>
            </>
          ) : (
            <Outline />
          )}
        </View>
      }
      topSection={
        <Text isNotTranslated maxFontSizeMultiplier={LABEL_SIZE_LIMIT} style={styles.top}>
          {topContent}
        </Text>
      }
    />
  );
});

const styles = StyleSheet.create({
  top: {...typography.title.WhiteSemiBold, textAlign: 'center'},
  // Between the camera's marks. The countdown reaches into the picture.
  middle: {
    position: 'absolute',
    top: 80,
    right: 24,
    bottom: 48,
    left: 24,
    alignItems: 'center',
  },
  title: {...typography.h4.WhiteSemiBold, marginTop: 40, textAlign: 'center'},
  description: {...typography.title.WhiteMedium, marginTop: 16, textAlign: 'center'},
  back: {position: 'absolute', bottom: 24, left: 24},
});
