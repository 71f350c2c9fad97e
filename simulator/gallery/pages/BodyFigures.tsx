/*
 * Shows the body in results and by itself. Two maps get the same made-up result, once without and
 * once with a comparison. Below them stand 13 figures: one without marked parts, one for each of
 * the 11 parts, and one with all of them.
 */
import {StyleSheet, View} from 'react-native';
import {
  BodyLabelPositioning,
  BodyPartIndicatorPositioning,
} from '@/assessment/constants/resultTables';
import {HumanBodyFigure} from '@/assessment/drawings';
import {BodyPartMap} from '@/assessment/screens/results/BodyPartMap';
import type {AssessmentResult} from '@/assessment/service/results';

/**
 * The names double as the keys of `bodyparts`, so they must be spelled as the figure knows them.
 */
const PARTS = [
  'shoulder',
  'upperback',
  'neck',
  'elbow',
  'wrist',
  'lowerback',
  'hip',
  'leg',
  'knees',
  'ankle',
  'head',
] as const;
/**
 * Becomes {shoulder: true, upperback: true, ...}. Its figure gets no size, so it also shows the
 * size a figure has by default.
 */
const ALL_PARTS = Object.fromEntries(PARTS.map(part => [part, true]));

export default function BodyFigures() {
  return (
    <>
      <BodyPartMap data={createResult(false)} onLabelPress={() => {}} />
      <BodyPartMap data={createResult(true)} onLabelPress={() => {}} />
      <View style={styles.row}>
        <HumanBodyFigure height={253} width={133} />
        {PARTS.map(part => (
          <HumanBodyFigure bodyparts={{[part]: true}} height={253} key={part} width={133} />
        ))}
        <HumanBodyFigure bodyparts={ALL_PARTS} />
      </View>
    </>
  );
}

/**
 * Handed out by position to the keys of BodyPartIndicatorPositioning: the first key gets 4.7481,
 * the second 0. A key beyond the fifth would get 0.
 */
const SCORES = [4.7481, 0, 10, 6.2, 8.3];
/**
 * Goes with SCORES by position, so the score 6.2 has risen by 3. A key beyond the fifth has no
 * comparison, as if nothing were compared.
 */
const CHANGES = [1.26, -0.04, -0.35, 3, 0];

/** What an assessment may find, compared with another one or not. */
const createResult = (isCompared: boolean): AssessmentResult => ({
  battery: 'sample',
  assessment_date: undefined,
  findings: BodyLabelPositioning.map(({bodyPart}) => ({
    key: bodyPart,
    title: bodyPart,
    body_part: bodyPart,
    why: [],
    consequences: '',
    image: undefined,
  })),
  scores: {
    dimensions: [],
    body_parts: Object.keys(BodyPartIndicatorPositioning).map((key, index) => ({
      key,
      value: {
        value: SCORES[index] ?? 0,
        value_color: 'YELLOW',
        comparison: isCompared ? CHANGES[index] : undefined,
      },
    })),
  },
});

const styles = StyleSheet.create({
  row: {flexDirection: 'row', flexWrap: 'wrap', backgroundColor: '#E8F1F3'},
});
