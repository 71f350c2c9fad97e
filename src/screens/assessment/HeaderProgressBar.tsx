import {Animated, Easing, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Text} from '@/components/common/Text';
import {automationIDs} from '@/constants/automationIDs';
import {useGlide} from '@/hooks/useGlide';
import {colors} from '@/theme/colors';
import {LABEL_SIZE_LIMIT, typography} from '@/theme/typography';
import {calcHeight, calcWidth} from '@/utils/sizeUtils';
import {testId} from '@/utils/testId';

/** The length of a segment, in units of the design. */
export const PRE_ASSESSMENT_PROGRESS_WIDTH = 78.5;

interface HeaderProgressBarProps {
  onSkip: () => void;
  /** Counted from 1. */
  currentIndex: number;
  numOfSteps: number;
}

/** Stands above the pages before the camera work, which are the last quarter of the way there. */
export function HeaderProgressBar({onSkip, currentIndex, numOfSteps}: HeaderProgressBarProps) {
  // Each time that the header comes back, the fill slides in anew.
  const offset = useGlide(((currentIndex - numOfSteps) / numOfSteps) * SEGMENT_WIDTH, {
    from: -SEGMENT_WIDTH,
    duration: 500,
    easing: Easing.inOut(Easing.quad),
  });
  return (
    <View style={styles.header}>
      <View style={styles.row}>
        <Text
          accessibilityRole="header"
          isNotTranslated
          // The page below needs the room more.
          maxFontSizeMultiplier={LABEL_SIZE_LIMIT}
          style={styles.title}
          testID={automationIDs.vexaHeaderTitle}
        >
          Body analysis scan
        </Text>
        <TouchableOpacity accessibilityRole="button" hitSlop={16} onPress={onSkip}>
          <Text
            isNotTranslated
            maxFontSizeMultiplier={LABEL_SIZE_LIMIT}
            style={typography.body_medium.GreyMedium}
            testID={automationIDs.headerSkipButton}
          >
            Skip
          </Text>
        </TouchableOpacity>
      </View>
      <View
        accessibilityLabel="Body analysis scan"
        accessibilityRole="progressbar"
        accessible
        aria-valuemax={numOfSteps}
        aria-valuemin={0}
        aria-valuenow={currentIndex}
        style={styles.row}
      >
        {FILLED_SEGMENTS.map(id => (
          <View key={id} style={styles.segment}>
            <View {...testId(id)} style={styles.fill} />
          </View>
        ))}
        <View style={styles.segment}>
          <Animated.View
            {...testId(automationIDs.progressBarFour)}
            style={[styles.fill, {transform: [{translateX: offset}]}]}
          />
        </View>
      </View>
    </View>
  );
}

const SEGMENT_WIDTH = calcWidth(PRE_ASSESSMENT_PROGRESS_WIDTH);
const FILLED_SEGMENTS = [
  automationIDs.progressBarOne,
  automationIDs.progressBarTwo,
  automationIDs.progressBarThree,
];

const styles = StyleSheet.create({
  header: {gap: 16, paddingTop: 16, paddingHorizontal: 24},
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
  title: {...typography.body_large.DarkSemiBold, flexShrink: 1, marginRight: 12},
  segment: {
    width: SEGMENT_WIDTH,
    height: calcHeight(4),
    overflow: 'hidden',
    borderRadius: 4,
    backgroundColor: colors.athens_grey,
  },
  fill: {height: '100%', borderRadius: 4, backgroundColor: colors.primary},
});
