import {StyleSheet, View} from 'react-native';
import {phoneVerificationAnimation, phoneVerificationSuccessAnimation} from '@/assets/animations';
import {automationIDs} from '@/constants/automationIDs';
import {Animation} from '@/platform/animation';
import {calcWidth} from '@/utils/sizeUtils';

/** A phone that waits for its code, until the code is right. */
export const VerificationAnimation = ({isVerified = false}: {isVerified?: boolean}) => (
  <View aria-hidden style={styles.box}>
    <Animation
      autoPlay
      key={String(isVerified)}
      loop={!isVerified}
      source={isVerified ? phoneVerificationSuccessAnimation : phoneVerificationAnimation}
      style={styles.picture}
      testID={automationIDs.phoneVerificationAnimation}
    />
  </View>
);

const SIZE = calcWidth(134);

const styles = StyleSheet.create({
  box: {flexGrow: 1, alignItems: 'center', justifyContent: 'center'},
  picture: {width: SIZE, height: SIZE},
});
