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

/** The bar's round corners lie over the end of the page before it, which leaves them this much room. */
export const BOTTOM_BUTTON_OVERLAP = 24;

const PADDING = 17;

/** A bar at the foot of the screen with the way on, below a page that scrolls. */
export function BottomButton({onPress, btnText, svg}: BottomButtonProps) {
  const bottom = useBottomInset();
  return (
    <ShadowBox sides={['top']} style={[styles.bar, {paddingBottom: bottom + PADDING}]}>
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
    marginTop: -BOTTOM_BUTTON_OVERLAP,
    paddingTop: PADDING,
    paddingHorizontal: 24,
    borderTopLeftRadius: BOTTOM_BUTTON_OVERLAP,
    borderTopRightRadius: BOTTOM_BUTTON_OVERLAP,
    backgroundColor: colors.white,
  },
  button: {backgroundColor: colors.primary},
});
