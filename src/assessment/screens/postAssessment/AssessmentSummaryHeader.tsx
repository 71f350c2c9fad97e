import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {Text} from '@/components/common/Text';
import {typography} from '@/theme/typography';
import {vexaAutomationIDs} from '../../constants/vexaAutomationIDs';

/** "Skip" shows only with an action. */
export const AssessmentSummaryHeader = ({onSkip}: {onSkip?: () => void}) => (
  <View style={styles.row}>
    <View style={styles.wide}>
      <Text
        accessibilityRole="header"
        isNotTranslated
        style={typography.body_large.DarkSemiBold}
        testID={vexaAutomationIDs.postAssessmentSummaryHeader}
      >
        Assessment summary
      </Text>
    </View>
    <View style={styles.narrow}>
      {onSkip && (
        <TouchableOpacity accessibilityRole="button" hitSlop={16} onPress={onSkip}>
          <Text
            isNotTranslated
            style={typography.body_small.GreyMedium}
            testID={vexaAutomationIDs.postAssessmentSkipButton}
          >
            Skip
          </Text>
        </TouchableOpacity>
      )}
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', height: 56, paddingHorizontal: 24},
  wide: {flex: 3, alignItems: 'flex-end'},
  narrow: {flex: 1, alignItems: 'flex-end'},
});
