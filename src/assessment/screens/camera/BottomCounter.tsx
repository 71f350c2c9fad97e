import {StyleSheet, View} from 'react-native';
import {Counter} from '@/components/common/Counter';
import {Text} from '@/components/common/Text';
import {LABEL_SIZE_LIMIT, typography} from '@/theme/typography';
import {vexaAutomationIDs} from '../../constants/vexaAutomationIDs';

interface BottomCounterProps {
  /** Seconds left. */
  current: number;
  total: number;
}

/** Counts down to what comes next. */
export const BottomCounter = ({current, total}: BottomCounterProps) => (
  <View style={styles.column}>
    <Counter current={current} showCounter textAtZero="GO" total={total} />
    <Text
      isNotTranslated
      maxFontSizeMultiplier={LABEL_SIZE_LIMIT}
      style={styles.text}
      testID={vexaAutomationIDs.vexaStartingInText}
    >
      Starting in...
    </Text>
  </View>
);

const styles = StyleSheet.create({
  // The ring is higher than the band below the picture.
  column: {position: 'absolute', bottom: 8, alignSelf: 'center'},
  text: {...typography.body_medium.WhiteSemiBold, marginTop: 4, textAlign: 'center'},
});
