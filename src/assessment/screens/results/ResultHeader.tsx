import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {useControlName} from '@/components/common/useControlName';
import {icons} from '@/components/icons/icons';
import {useTranslation} from '@/i18n/useTranslation';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {parseAssessmentDate} from '@/utils/dateUtils';
import {calcWidth} from '@/utils/sizeUtils';
import {vexaAutomationIDs} from '../../constants/vexaAutomationIDs';

interface ResultHeaderProps {
  /** Of the assessment. A few old ones have lost it. */
  date: string | undefined;
  /** There is no arrow without it. */
  onBack: (() => void) | undefined;
}

/** Says which assessment the results are from. */
export function ResultHeader({date, onBack}: ResultHeaderProps) {
  const {t} = useTranslation();
  const backLabel = useControlName('back');
  return (
    <View style={styles.header}>
      <View style={styles.side}>
        {onBack && (
          <TouchableOpacity
            accessibilityLabel={backLabel}
            accessibilityRole="button"
            hitSlop={12}
            onPress={onBack}
          >
            <SvgView svg={<icons.IconArrowLeft3 />} />
          </TouchableOpacity>
        )}
      </View>
      <Text
        accessibilityRole="header"
        isNotTranslated
        maxFontSizeMultiplier={1}
        style={styles.title}
        testID={vexaAutomationIDs.insightsAndScoresHeader}
      >
        {date ? `${t('assessment_summary_title')} | ${parseAssessmentDate(date)}` : ''}
      </Text>
      <View style={styles.side} />
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    paddingHorizontal: 24,
    backgroundColor: colors.white,
  },
  side: {width: 24},
  title: {
    ...typography.body_medium.DarkSemiBold,
    flex: 1,
    // Also the Spanish title fits on one line.
    fontSize: calcWidth(14),
    textAlign: 'center',
  },
});
