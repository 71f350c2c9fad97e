import {StyleSheet, View} from 'react-native';
import {
  BodyLabelPositioning,
  BodyPartIndicatorPositioning,
} from '@/assessment/constants/resultTables';
import {BodyMap, HumanBodyFigure} from '@/assessment/drawings';
import {SCREEN_WIDTH} from '@/constants/appConstants';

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
const ALL_PARTS = Object.fromEntries(PARTS.map(part => [part, true]));

export default function BodyFigures() {
  return (
    <>
      <MapWithPlaces />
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

/** With the points at which the lines of the gauges end, and the labels of the findings. */
function MapWithPlaces() {
  const height = (SCREEN_WIDTH * 430) / 375;
  const gauges = Object.values(BodyPartIndicatorPositioning).flatMap(gauge =>
    gauge ? [gauge] : [],
  );
  return (
    <View style={{width: SCREEN_WIDTH}}>
      <BodyMap />
      {gauges.map(({topMulti, leftMulti, lineToTheRight}) => {
        const left = (SCREEN_WIDTH / 2.4) * leftMulti;
        const end = lineToTheRight ? left + SCREEN_WIDTH / 2.75 - 5 : left;
        return (
          <View key={topMulti} style={[styles.point, {left: end, top: height * topMulti + 20}]} />
        );
      })}
      {BodyLabelPositioning.map(({bodyPart, top, left}) => (
        <View
          key={bodyPart}
          style={[styles.label, {left: (SCREEN_WIDTH / 2.5) * left, top: height * top}]}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', flexWrap: 'wrap', backgroundColor: '#E8F1F3'},
  point: {position: 'absolute', width: 5, height: 5, borderRadius: 3, backgroundColor: 'black'},
  label: {
    position: 'absolute',
    width: 24,
    height: 24,
    borderRadius: 12,
    borderWidth: 2,
    borderColor: '#0C6478',
  },
});
