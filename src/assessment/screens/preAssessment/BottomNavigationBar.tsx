import {observer} from 'mobx-react-lite';
import {StyleSheet, View} from 'react-native';
import {IconButton} from '@/components/common/IconButton';
import {IconButtonModes} from '@/components/common/iconButtonModes';
import {VexaActionButton} from '@/components/common/VexaActionButton';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {useVexaRootStore} from '../../rootStore/useVexaRootStore';

/** The label of the way to the camera. */
export const CHECK_MY_POSITION = 'Check my position';

interface BottomNavigationBarProps {
  onBackPress: () => void;
  onNext: () => void;
  /** The label of the way on; there is none without it. */
  btnText?: string;
}

/** The ways back and on. The camera waits until what to film is known. */
export const BottomNavigationBar = observer(function BottomNavigationBar({
  onBackPress,
  onNext,
  btnText,
}: BottomNavigationBarProps) {
  const {isAssessmentReady} = useVexaRootStore().flowHandler;
  const isWaiting = btnText === CHECK_MY_POSITION && !isAssessmentReady;
  return (
    <View style={styles.bar}>
      <IconButton mode={IconButtonModes.back_big_blue} onPress={onBackPress} />
      {btnText && (
        <VexaActionButton
          buttonContainerStyle={styles.next}
          buttonText={btnText}
          buttonTextStyle={typography.body_large.WhiteSemiBold}
          disabled={isWaiting}
          loading={{status: isWaiting, title: 'Loading'}}
          onPress={onNext}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 16,
    minHeight: 88,
    paddingVertical: 16,
    paddingHorizontal: 24,
  },
  next: {flexShrink: 1, minWidth: 120, backgroundColor: colors.primary},
});
