import {ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Divider} from '@/components/common/Divider';
import {Text} from '@/components/common/Text';
import {useControlName} from '@/components/common/useControlName';
import {Dialog} from '@/components/dialogs/Dialog';
import {Modal, type SheetControl} from '@/components/dialogs/modal/Modal';
import {icons} from '@/components/icons/icons';
import {Button} from '@/components/molecules/Button';
import {IS_KINDRA} from '@/constants/appConstants';
import {automationIDs} from '@/constants/automationIDs';
import type {VibrationPattern} from '@/device/sensorCodes';
import type {VibrationPatternType} from '@/device/vibrationPatterns';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {calcHeight, calcWidth} from '@/utils/sizeUtils';

interface PatternsListProps {
  patterns: readonly VibrationPatternType[];
  selectedPattern: VibrationPattern;
  demonstrateVibrationPattern: (pattern: VibrationPatternType) => void;
}

interface PatternsProps extends PatternsListProps, SheetControl {
  confirmVibrationPattern: () => void;
  onClose: () => void;
}

export const Patterns = ({
  patterns,
  selectedPattern,
  demonstrateVibrationPattern,
  confirmVibrationPattern,
  onClose,
  ...sheet
}: PatternsProps) => (
  <Modal {...sheet} displayName="VibrationPatterns" onClose={onClose}>
    <Dialog hideClose scrollable={false}>
      <PatternHeader onClose={onClose} />
      <PatternsList
        demonstrateVibrationPattern={demonstrateVibrationPattern}
        patterns={patterns}
        selectedPattern={selectedPattern}
      />
      <Button
        onPress={confirmVibrationPattern}
        style={styles.confirm}
        testID={automationIDs.sensorVibrationPatternsModalConfirmButton}
        triggerAnalytics={false}
      >
        confirm_pattern
      </Button>
    </Dialog>
  </Modal>
);

const PatternHeader = ({onClose}: {onClose: () => void}) => (
  <View style={styles.header}>
    <Text accessibilityRole="header" style={styles.headerTitle}>
      vibration_pattern
    </Text>
    <TouchableOpacity
      accessibilityLabel={useControlName('close')}
      accessibilityRole="button"
      hitSlop={CLOSE_REACH}
      onPress={onClose}
    >
      <icons.IconClose fill={colors.crossColor} />
    </TouchableOpacity>
  </View>
);

const PatternsList = ({
  patterns,
  selectedPattern,
  demonstrateVibrationPattern,
}: PatternsListProps) => (
  <ScrollView accessibilityRole="radiogroup" style={styles.list}>
    {patterns.map(pattern => (
      <Pattern
        demonstrateVibrationPattern={demonstrateVibrationPattern}
        isSelected={pattern.value === selectedPattern}
        key={pattern.id}
        pattern={pattern}
      />
    ))}
  </ScrollView>
);

interface PatternProps extends Pick<PatternsListProps, 'demonstrateVibrationPattern'> {
  pattern: VibrationPatternType;
  isSelected: boolean;
}

const Pattern = ({pattern, isSelected, demonstrateVibrationPattern}: PatternProps) => (
  <>
    <TouchableOpacity
      accessibilityRole="radio"
      activeOpacity={1}
      aria-checked={isSelected}
      onPress={() => demonstrateVibrationPattern(pattern)}
      style={styles.row}
    >
      <Text style={isSelected ? styles.selectedTitle : styles.title}>{pattern.title}</Text>
      {isSelected && (
        <SvgView
          svg={<icons.IconCounterCheckMark color={IS_KINDRA ? colors.black : colors.primary} />}
        />
      )}
    </TouchableOpacity>
    <Divider />
  </>
);

const CLOSE_REACH = {
  left: calcWidth(78),
  bottom: calcHeight(78),
  right: calcWidth(26),
  top: calcHeight(18),
};

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'stretch',
    gap: 16,
    paddingVertical: 18,
    paddingHorizontal: 24,
  },
  headerTitle: {...typography.title.DarkSemiBold, flex: 1},
  list: {alignSelf: 'stretch', height: calcHeight(432), paddingHorizontal: 24},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: calcHeight(55),
  },
  title: {...typography.body_medium.DarkGreyMedium, flexShrink: 1},
  selectedTitle: {...typography.body_large.DarkSemiBold, flexShrink: 1},
  confirm: {alignSelf: 'stretch', marginTop: 24, marginHorizontal: 24},
});
