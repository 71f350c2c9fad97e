import {StyleSheet, View} from 'react-native';
import {phoneVerificationAnimation, phoneVerificationSuccessAnimation} from '@/assets/animations';
import {AnimationSingle} from '@/components/media/animations/AnimationSingle';
import {automationIDs} from '@/constants/automationIDs';
import {calcWidth} from '@/utils/sizeUtils';

/** A phone that waits for a message, then a tick once the code was right. */
export const VerificationAnimation = ({isVerified = false}: {isVerified?: boolean}) => (
  <View aria-hidden style={styles.box}>
    <AnimationSingle
      key={String(isVerified)}
      isLoop={!isVerified}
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
