import {StyleSheet, TouchableOpacity, View} from 'react-native';
import type {AssessmentResult} from '@/assessment';
import {colorConstToColor} from '@/assessment/constants/resultTables';
import {SvgView} from '@/components/atoms/SvgView';
import {Card} from '@/components/common/Card';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {parseAssessmentDate} from '@/utils/dateUtils';

interface AssessmentCardProps {
  result: AssessmentResult;
  onPress: () => void;
}

/** One past assessment. Its texts are in English everywhere, as the results are. */
export const AssessmentCard = ({
  result: {assessment_date, scores},
  onPress,
}: AssessmentCardProps) => (
  <TouchableOpacity accessibilityRole="button" activeOpacity={1} onPress={onPress}>
    <Card cardStyle={styles.card}>
      <ScoreGraph dimensions={scores.dimensions} />
      <View style={styles.texts}>
        <Text isNotTranslated style={typography.body_medium.DarkSemiBold}>
          {assessment_date ? parseAssessmentDate(assessment_date) : 'Functional Movement Scoring'}
        </Text>
        <Text isNotTranslated style={typography.body_small.GreyRegular}>
          Assessment summary
        </Text>
      </View>
      <SvgView svg={<icons.IconArrowRight />} />
    </Card>
  </TouchableOpacity>
);

/** A bar for each score, from 0 to 10. */
const ScoreGraph = ({dimensions}: Pick<AssessmentResult['scores'], 'dimensions'>) => (
  <View style={styles.graph}>
    {dimensions.map(({key, value: {value, value_color}}) => (
      <View key={key} style={styles.bar}>
        <View
          style={[
            styles.fill,
            {width: `${(value || 1) * 10}%`, backgroundColor: colorConstToColor[value_color]},
          ]}
        />
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  card: {flexDirection: 'row', alignItems: 'center', gap: 16, padding: 16},
  texts: {flex: 1, gap: 4},
  graph: {width: 24, height: 24, alignItems: 'center', justifyContent: 'space-evenly'},
  bar: {
    width: 20,
    height: 4,
    overflow: 'hidden',
    borderRadius: 2,
    backgroundColor: colors.athens_grey,
  },
  fill: {height: '100%', borderRadius: 2},
});
