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

/** The round corners lie over the end of the page before the bar. */
const CORNER = 24;
/** What that page leaves free at its end, so that its last part stands clear of the bar. */
export const BOTTOM_BUTTON_ROOM = CORNER + 24;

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
    marginTop: -CORNER,
    paddingTop: PADDING,
    paddingHorizontal: 24,
    borderTopLeftRadius: CORNER,
    borderTopRightRadius: CORNER,
    backgroundColor: colors.white,
  },
  button: {backgroundColor: colors.primary},
});
