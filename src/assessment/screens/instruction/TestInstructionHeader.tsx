import {StyleSheet, View} from 'react-native';
import {IconButton} from '@/components/common/IconButton';
import {IconButtonModes} from '@/components/common/iconButtonModes';
import {Text} from '@/components/common/Text';
import {LABEL_SIZE_LIMIT, typography} from '@/theme/typography';
import {vexaAutomationIDs} from '../../constants/vexaAutomationIDs';

interface TestInstructionHeaderProps {
  currentTestIndex: number;
  onBackPress?: () => void;
  onExitPress: () => void;
}

/** Only the first test has a way back. */
export const TestInstructionHeader = ({
  currentTestIndex,
  onBackPress,
  onExitPress,
}: TestInstructionHeaderProps) => (
  <View style={styles.row}>
    {currentTestIndex === 0 && onBackPress ? (
      <IconButton onPress={onBackPress} />
    ) : (
      <View style={styles.place} />
    )}
    <Text
      accessibilityRole="header"
      isNotTranslated
      maxFontSizeMultiplier={LABEL_SIZE_LIMIT}
      style={typography.title.DarkSemiBold}
      testID={vexaAutomationIDs.vexaExerciseInstructionText}
    >
      Instructions
    </Text>
    <IconButton mode={IconButtonModes.close_blue} onPress={onExitPress} />
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: 12,
    paddingHorizontal: 20,
  },
  place: {width: 32},
});
