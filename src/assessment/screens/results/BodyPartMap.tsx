/*
 * Lays the scores and finding marks of one assessment over a drawing of the body. Findings become
 * pressable labels placed from BodyLabelPositioning, while body parts become indicators that look
 * up their own place by key. Both are positioned absolutely against the column, which takes its
 * size from the drawing. Separately from drawing, the scores are reported to analytics.
 */
import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {useBottomInset} from '@/components/dialogs/useBottomInset';
import {SCREEN_WIDTH} from '@/constants/appConstants';
import {BodyLabelPositioning, colorConstToColor} from '../../constants/resultTables';
import {vexaAutomationIDs} from '../../constants/vexaAutomationIDs';
import {BODY_MAP_HEIGHT, BodyMap} from '../../drawings/BodyMap';
import type {AssessmentResult} from '../../service/results';
import {BodyPartScoreIndicator} from './BodyPartScoreIndicator';
import {ItemLabel} from './ItemLabel';
import {round, screamingSnakeCaseToTitle} from './scoreTexts';
import {sendBodyScoringAnalytics} from './sendBodyScoringAnalytics';

interface BodyPartMapProps {
  data: AssessmentResult;
  /**
   * Receives the finding's body_part as it stands in the data, not a display title, so it can be
   * matched against other findings.
   */
  onLabelPress: (bodyPart: string) => void;
}

/** Room for the button over the foot of the screen. */
const BOTTOM_SPACE = 100;

/** The body with the score of each of its parts, and a mark wherever something was found. */
export function BodyPartMap({data, onLabelPress}: BodyPartMapProps) {
  // Added to the fixed space, so an inset of 34 gives a bottom padding of 134.
  const bottom = useBottomInset();
  const {body_parts} = data.scores;

  // Sends the unrounded value, whereas the indicators show one decimal. The effect depends on the
  // identity of the array: re-rendering with the same data sends nothing, but a new array with
  // equal contents sends all parts again.
  useEffect(() => {
    for (const {key, value} of body_parts) {
      sendBodyScoringAnalytics('body_part', screamingSnakeCaseToTitle(key), value.value);
    }
  }, [body_parts]);

  return (
    <View style={[styles.column, {paddingBottom: BOTTOM_SPACE + bottom}]}>
      <SvgView svg={<BodyMap />} testID={vexaAutomationIDs.bodyMapSvg} />
      {data.findings.map(({key, title, body_part}) => {
        // A finding whose body part has no entry in the table gets no mark. The factors scale with
        // the drawing: on a screen 400 wide, a left of 0.5 puts the mark at 400 / 2.5 * 0.5 = 80.
        const place = BodyLabelPositioning.find(({bodyPart}) => bodyPart === body_part);
        return (
          place && (
            <ItemLabel
              key={key}
              label="i"
              name={title}
              onPress={() => onLabelPress(body_part)}
              style={[
                styles.label,
                {left: (SCREEN_WIDTH / 2.5) * place.left, top: BODY_MAP_HEIGHT * place.top},
              ]}
            />
          )
        );
      })}
      {body_parts.map(({key, value}) => (
        <BodyPartScoreIndicator
          bodyPartKey={key}
          bodyPartTitle={screamingSnakeCaseToTitle(key)}
          comparisonScore={value.comparison === undefined ? undefined : round(value.comparison, 1)}
          key={key}
          score={round(value.value, 1)}
          scoreColor={colorConstToColor[value.value_color]}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  column: {alignItems: 'center'},
  label: {position: 'absolute'},
});
