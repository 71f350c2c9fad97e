import {StyleSheet} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {icons} from '@/components/icons/icons';
import {automationIDs} from '@/constants/automationIDs';
import {useKeyboardVisible} from '@/hooks/useKeyboardVisible';
import {phone} from '@/platform/phone';

const WIDTH = 313;
const HEIGHT = 236;
/** Smaller than this, nobody can tell what it is. */
const MIN_HEIGHT = 80;

/** The picture in the bottom corner. It shrinks to the height that the content leaves free. */
export function CornerCat({room}: {room: number}) {
  const {isKeyboardVisible} = useKeyboardVisible();
  const height = Math.min(room, HEIGHT);
  // Android moves the corner up with the keyboard.
  if (height < MIN_HEIGHT || (isKeyboardVisible && phone.os === 'android')) {
    return null;
  }
  return (
    <SvgView
      svg={<icons.IconPhoneVerificationBG height={height} width={(height / HEIGHT) * WIDTH} />}
      style={styles.corner}
      testID={automationIDs.authCat}
    />
  );
}

const styles = StyleSheet.create({corner: {position: 'absolute', right: 0, bottom: 0}});
