/*
 * Shows a dimension's title, score and optional change on a pressable card, with a bar for the
 * score. Pressing the card opens a dialog that receives the same figures plus the texts found
 * under the title in ScoreDescription. The card and its dialog are siblings, and the open state
 * lives in this component, so each card manages its own dialog.
 */
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {ProgressBarAtom} from '@/components/atoms/ProgressBarAtom';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {useDialog} from '@/components/dialogs/useDialog';
import {SCREEN_WIDTH} from '@/constants/appConstants';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {calcWidth} from '@/utils/sizeUtils';
import {ScoreDescription} from '../../constants/resultTables';
import {vexaAutomationIDs} from '../../constants/vexaAutomationIDs';
import type {ScoreTypes} from '../../constants/vocabulary';
import {IconInfoSmall} from '../../drawings/icons';
import {ComparisonScore} from './ComparisonScore';
import {PostAssessmentInsightsDialog} from './PostAssessmentInsightsDialog';

interface DimensionCardProps {
  /**
   * More than a label: it is also the key into ScoreDescription and the ending of the title's test
   * ID, so changing a value of ScoreTypes affects all three.
   */
  dimensionTitle: ScoreTypes;
  /** 0 to 10, rounded. */
  score: number;
  /**
   * When undefined, the bar turns grey here, but the dialog gets the undefined value and has to
   * deal with it itself.
   */
  scoreColor: string | undefined;
  /** The change, rounded. */
  comparison: number | undefined;
}

/** The score of one dimension. A tap explains it. */
export function DimensionCard({dimensionTitle, score, scoreColor, comparison}: DimensionCardProps) {
  // Its show opens the dialog, its sheet props connect the dialog to that state, and hide closes
  // it. In the content, the fields from ScoreDescription are spread last, so one named like a
  // field before them would replace it.
  const explanation = useDialog();
  return (
    <>
      <TouchableOpacity accessibilityRole="button" onPress={explanation.show} style={styles.card}>
        <View style={styles.titleLine}>
          <Text
            isNotTranslated
            maxFontSizeMultiplier={1}
            style={styles.title}
            testID={`${vexaAutomationIDs.bodyScoringDimensionCardTitle}_${dimensionTitle}`}
          >
            {dimensionTitle}
          </Text>
          <SvgView
            svg={<IconInfoSmall />}
            testID={vexaAutomationIDs.bodyScoringDimensionInfoIcon}
          />
        </View>
        <View style={styles.scoreLine}>
          <Text
            isNotTranslated
            maxFontSizeMultiplier={1}
            style={styles.score}
            testID={vexaAutomationIDs.bodyScoringDimensionCardScore}
          >
            {String(score)}
          </Text>
          {comparison !== undefined && <ComparisonScore score={comparison} />}
        </View>
        <View
          // The texts above say the same.
          aria-hidden
          style={styles.bar}
          testID={vexaAutomationIDs.bodyScoringDimensionCardScoreBar}
        >
          <ProgressBarAtom
            fillColor={scoreColor ?? colors.athens_grey}
            progress={score * 10}
            style={styles.track}
          />
        </View>
      </TouchableOpacity>
      <PostAssessmentInsightsDialog
        {...explanation.sheet}
        content={{
          title: dimensionTitle,
          score,
          scoreColor,
          comparison,
          ...ScoreDescription[dimensionTitle],
        }}
        onClose={() => void explanation.hide()}
      />
    </>
  );
}

/**
 * The width fits three cards in a row: their margins take 3 * 16 = 48, and the other 32 of the 80
 * stay free at the sides. On a screen 360 wide a card gets 280 / 3, about 93. Changing
 * marginHorizontal means changing the 80 as well. Since the card is this narrow, its font sizes
 * come from calcWidth and the texts ignore the system's font scaling.
 */
const styles = StyleSheet.create({
  card: {
    width: (SCREEN_WIDTH - 80) / 3,
    marginHorizontal: 8,
    paddingHorizontal: 6,
    paddingVertical: 8,
    borderWidth: 1,
    borderColor: colors.athens_grey,
    borderRadius: 8,
    backgroundColor: colors.white,
  },
  titleLine: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
  title: {...typography.body_small.GreyMedium, fontSize: calcWidth(14)},
  scoreLine: {flexDirection: 'row', alignItems: 'center', gap: 6, marginVertical: 6},
  // A change fits beside it also on small phones.
  score: {...typography.title.DarkSemiBold, fontSize: calcWidth(24)},
  bar: {flexDirection: 'row'},
  track: {height: 8},
});
