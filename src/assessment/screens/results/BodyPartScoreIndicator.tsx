/*
 * Draws a small gauge with a score, joined by a line to a dot at the far end. The body part's key
 * selects the position and the side from BodyPartIndicatorPositioning, and the whole box is placed
 * absolutely within the parent. Whether there is a comparison decides the layout around the gauge:
 * the title sits below it, or moves above it to make room for the change.
 */
import {StyleSheet, View} from 'react-native';
import {ProgressRing} from '@/components/common/ProgressRing';
import {Text} from '@/components/common/Text';
import {SCREEN_WIDTH} from '@/constants/appConstants';
import {colors} from '@/theme/colors';
import {COLUMN_LABEL_SIZE_LIMIT, typography} from '@/theme/typography';
import {BodyPartIndicatorPositioning} from '../../constants/resultTables';
import {vexaAutomationIDs} from '../../constants/vexaAutomationIDs';
import {BODY_MAP_HEIGHT} from '../../drawings/BodyMap';
import {ComparisonScore} from './ComparisonScore';

interface BodyPartScoreIndicatorProps {
  /** "HIPS_AND_PELVIS" */
  bodyPartKey: string;
  /**
   * Shown as it is, but trimmed for screen readers, so it may carry spaces that serve the layout.
   */
  bodyPartTitle: string;
  /** 0 to 10, rounded. */
  score: number;
  /**
   * Falls back to the grey of the ring's own track, so without a colour the filled part doesn't
   * stand out and the number alone tells the score.
   */
  scoreColor?: string;
  /** The change, rounded. */
  comparisonScore: number | undefined;
}

/**
 * Sets the ring's size and the offsets of the title and the change. The connector's marginTop of
 * 20 is half of it, written as a plain number, so both have to change together for the line to
 * meet the middle of the ring.
 */
const GAUGE_SIZE = 40;
/**
 * Wider than the gauge, so the title is centred by a negative offset: (40 - 96) / 2 = -28, which
 * lets it stick out by 28 on both sides.
 */
const TITLE_WIDTH = 96;

/** The score of a part of the body beside the body map, and a line that leads to it. */
export function BodyPartScoreIndicator({
  bodyPartKey,
  bodyPartTitle,
  score,
  scoreColor = colors.athens_grey,
  comparisonScore,
}: BodyPartScoreIndicatorProps) {
  // Keys without an entry in the table draw nothing at all, so a new body part needs a position
  // there before it appears.
  const place = BodyPartIndicatorPositioning[bodyPartKey];
  if (!place) {
    return null;
  }
  // The multipliers scale with the map's height and the screen's width: on a screen 360 wide, a
  // leftMulti of 0.5 gives 360 / 2.4 * 0.5 = 75. With lineToTheRight both the box and the
  // connector are reversed. Reversing just one of them would put the dot next to the gauge instead
  // of at the far end of the line.
  const {topMulti, leftMulti, lineToTheRight} = place;
  // A change of 0 counts as a comparison and is shown; just undefined means that there is none.
  const isCompared = comparisonScore !== undefined;
  return (
    <View
      style={[
        styles.box,
        lineToTheRight && styles.toTheRight,
        {top: BODY_MAP_HEIGHT * topMulti, left: (SCREEN_WIDTH / 2.4) * leftMulti},
      ]}
    >
      <View
        style={[styles.connector, lineToTheRight && styles.reversed]}
        testID={vexaAutomationIDs.bodyPartScoreIndicatorLine}
      >
        <View style={styles.dot} />
        <View style={[styles.line, bodyPartKey === 'SHOULDERS' && styles.shortLine]} />
      </View>
      <View testID={vexaAutomationIDs.bodyPartScoreIndicatorProgressCircle}>
        <View
          accessibilityLabel={bodyPartTitle.trim()}
          accessibilityRole="progressbar"
          aria-valuemax={10}
          aria-valuemin={0}
          aria-valuenow={score}
        >
          <ProgressRing
            backgroundColor={colors.athens_grey}
            fill={score * 10}
            fillColor={scoreColor}
            lineWidth={3}
            size={GAUGE_SIZE}
            startAngle={210}
            sweepAngle={300}
          >
            <Text
              isNotTranslated
              maxFontSizeMultiplier={COLUMN_LABEL_SIZE_LIMIT}
              style={typography.caption.DarkSemiBold}
              testID={vexaAutomationIDs.bodyPartScoreIndicatorScore}
            >
              {String(score)}
            </Text>
          </ProgressRing>
        </View>
        <View style={[styles.title, isCompared ? styles.above : styles.below]}>
          <Text
            isNotTranslated
            maxFontSizeMultiplier={COLUMN_LABEL_SIZE_LIMIT}
            style={styles.titleText}
            testID={vexaAutomationIDs.bodyPartScoreIndicatorText}
          >
            {bodyPartTitle}
          </Text>
        </View>
        {isCompared && (
          <View style={styles.comparison}>
            <ComparisonScore score={comparisonScore} style={styles.badge} />
          </View>
        )}
      </View>
    </View>
  );
}

/**
 * The fixed width of toTheRight matters because a reversed row packs its children against the
 * right edge: the dot stays there, and a shorter line brings the gauge closer to it. Title offsets
 * of 40 + 4 = 44 keep it 4 away from the ring. The change hangs 8 below the gauge's lower edge,
 * and its white background covers the ring behind it.
 */
const styles = StyleSheet.create({
  box: {position: 'absolute', flexDirection: 'row'},
  toTheRight: {flexDirection: 'row-reverse', width: SCREEN_WIDTH / 2.75},
  connector: {flexDirection: 'row', alignItems: 'center', height: 4, marginTop: 20},
  reversed: {flexDirection: 'row-reverse'},
  line: {
    width: 64.07,
    height: 4,
    borderWidth: 1,
    borderColor: colors.white,
    backgroundColor: colors.blumine_10_opacity,
  },
  shortLine: {width: 49.63},
  dot: {
    width: 5,
    height: 5,
    borderWidth: 1,
    borderColor: colors.white,
    borderRadius: 2.5,
    backgroundColor: colors.black,
  },
  title: {
    position: 'absolute',
    left: (GAUGE_SIZE - TITLE_WIDTH) / 2,
    width: TITLE_WIDTH,
  },
  above: {bottom: GAUGE_SIZE + 4},
  below: {top: GAUGE_SIZE + 4},
  titleText: {...typography.caption.GreyMedium, textAlign: 'center'},
  comparison: {
    position: 'absolute',
    bottom: -8,
    left: (GAUGE_SIZE - TITLE_WIDTH) / 2,
    width: TITLE_WIDTH,
    alignItems: 'center',
  },
  badge: {paddingHorizontal: 4, borderRadius: 8, backgroundColor: colors.white},
});
