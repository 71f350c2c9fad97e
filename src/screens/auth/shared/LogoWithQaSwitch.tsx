import {useRef} from 'react';
import {StyleSheet, TouchableWithoutFeedback, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {icons} from '@/components/icons/icons';
import {QA_MODE_CLICK_TO_ACTIVATE} from '@/constants/appConstants';
import {automationIDs} from '@/constants/automationIDs';
import {useTimer} from '@/hooks/useTimer';
import {useStore} from '@/stores/useStore';

/** Seconds. */
const TIME_FOR_TAPS = 2;

/** The brand's logo. Quick taps on it switch QA mode on. */
export function LogoWithQaSwitch() {
  const {setQAMode} = useStore();
  const {isRunning, start} = useTimer(TIME_FOR_TAPS);
  const taps = useRef(0);

  const countTap = () => {
    if (!isRunning) {
      taps.current = 1;
      start();
    } else if (taps.current >= QA_MODE_CLICK_TO_ACTIVATE) {
      setQAMode(true);
    } else {
      taps.current += 1;
    }
  };

  return (
    <TouchableWithoutFeedback accessible={false} focusable={false} onPress={countTap}>
      <View style={styles.logo}>
        <SvgView svg={<icons.IconLogo />} testID={automationIDs.authLogo} />
      </View>
    </TouchableWithoutFeedback>
  );
}

const styles = StyleSheet.create({logo: {alignSelf: 'flex-start', marginBottom: 32}});
