import {StyleSheet, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {vexaAutomationIDs} from '../../constants/vexaAutomationIDs';
import {IconWarningAlert} from '../../drawings/icons';

export const AssessmentSummaryWarning = ({allUnsuccessful}: {allUnsuccessful: boolean}) => (
  <View style={styles.panel}>
    <SvgView svg={<IconWarningAlert />} testID={vexaAutomationIDs.postAssessmentWarningIcon} />
    <View style={styles.texts}>
      <Text
        isNotTranslated
        style={typography.body_small.DarkRegular}
        testID={vexaAutomationIDs.postAssessmentWarningTextOne}
      >
        {`Oops! It seems like ${allUnsuccessful ? 'all' : 'some'} sets weren’t recorded successfully.`}
      </Text>
      <Text
        isNotTranslated
        style={typography.body_small.DarkSemiBold}
        testID={vexaAutomationIDs.postAssessmentWarningTextTwo}
      >
        {`${allUnsuccessful ? 'No' : 'Try again for accurate'} results.`}
      </Text>
    </View>
  </View>
);

const styles = StyleSheet.create({
  panel: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginHorizontal: 24,
    marginBottom: 8,
    padding: 16,
    borderRadius: 12,
    backgroundColor: colors.light_grey2,
  },
  texts: {flex: 1, gap: 4},
});
