import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {Text} from '@/components/common/Text';
import {typography} from '@/theme/typography';
import {vexaAutomationIDs} from '../../constants/vexaAutomationIDs';

/** "Skip" shows only with an action. */
export const AssessmentSummaryHeader = ({onSkip}: {onSkip?: () => void}) => (
  <View style={styles.row}>
    <Text
      accessibilityRole="header"
      isNotTranslated
      style={styles.title}
      testID={vexaAutomationIDs.postAssessmentSummaryHeader}
    >
      Assessment summary
    </Text>
    {onSkip && (
      <TouchableOpacity accessibilityRole="button" hitSlop={16} onPress={onSkip}>
        <Text
          isNotTranslated
          style={typography.body_medium.GreyMedium}
          testID={vexaAutomationIDs.postAssessmentSkipButton}
        >
          Skip
        </Text>
      </TouchableOpacity>
    )}
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 56,
    paddingVertical: 8,
    paddingHorizontal: 24,
  },
  title: {...typography.body_large.DarkSemiBold, flex: 1},
});
