import type {ReactNode} from 'react';
import {StyleSheet} from 'react-native';
import {VexaActionButton} from '@/components/common/VexaActionButton';
import {ShadowBox} from '@/components/dialogs/modal/ShadowBox';
import {useBottomInset} from '@/components/dialogs/useBottomInset';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';

interface BottomButtonProps {
  onPress: () => void;
  /** Shown as it is. */
  btnText: string;
  svg?: ReactNode;
}

/** Without the strip that belongs to the system. */
export const BOTTOM_BUTTON_HEIGHT = 90;

/** A bar at the foot of the screen with the way on. */
export function BottomButton({onPress, btnText, svg}: BottomButtonProps) {
  const bottom = useBottomInset();
  return (
    <ShadowBox
      sides={['top']}
      style={[styles.bar, {height: BOTTOM_BUTTON_HEIGHT + bottom, paddingBottom: bottom}]}
    >
      <VexaActionButton
        buttonContainerStyle={styles.button}
        buttonText={btnText}
        buttonTextStyle={typography.subtitle.WhiteSemiBold}
        onPress={onPress}
        svg={svg}
      />
    </ShadowBox>
  );
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    bottom: 0,
    width: '100%',
    justifyContent: 'center',
    paddingHorizontal: 24,
    borderTopLeftRadius: 24,
    borderTopRightRadius: 24,
    backgroundColor: colors.white,
  },
  button: {backgroundColor: colors.primary},
});
