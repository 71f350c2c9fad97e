import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {BLOCK_DESCRIPTION, BLOCK_NAME, BLOCK_TEST_IDS} from '@/constants/planBlocks';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {BLOCK_ICON} from './blockIcons';

interface PlanPhaseProps {
  /** Of the block that the phase is. */
  ordinal: number;
  opened: boolean;
  isLast: boolean;
  onPress: () => void;
}

/** A phase of the plan. A tap shows or hides what it is for. */
export function PlanPhase({ordinal, opened, isLast, onPress}: PlanPhaseProps) {
  const Picture = BLOCK_ICON[ordinal]?.active;
  const testIds = BLOCK_TEST_IDS[ordinal];
  return (
    <TouchableOpacity
      accessibilityRole="button"
      aria-expanded={opened}
      onPress={onPress}
      style={[styles.row, !isLast && styles.line, opened && styles.opened]}
    >
      {Picture && <SvgView svg={<Picture height={32} width={32} />} testID={testIds?.testIdIcon} />}
      <View style={styles.texts}>
        <Text style={typography.body_large.DarkSemiBold} testID={testIds?.testIdTitle}>
          {BLOCK_NAME[ordinal]}
        </Text>
        {opened && (
          <Text style={typography.body_medium.DarkGreyRegular} testID={testIds?.testIdSubtitle}>
            {BLOCK_DESCRIPTION[ordinal]}
          </Text>
        )}
      </View>
      <SvgView svg={opened ? <icons.ChevronUpIcon /> : <icons.ChevronDownIcon />} />
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    width: '100%',
    paddingVertical: 16,
    paddingHorizontal: 24,
  },
  line: {borderBottomWidth: 1, borderBottomColor: colors.athens_grey},
  opened: {backgroundColor: colors.light_grey2},
  texts: {flex: 1, gap: 4},
});
