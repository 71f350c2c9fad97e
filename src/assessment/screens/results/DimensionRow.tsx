/*
 * Turns a list of score entries into a centred row of cards, leaving out those whose key isn't in
 * neededDimensions. Values are rounded to one decimal for the cards, while analytics gets them
 * unrounded and for the whole list.
 */
import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';
import {colorConstToColor, neededDimensions} from '../../constants/resultTables';
import {ScoreTypes} from '../../constants/vocabulary';
import type {ScoreEntry} from '../../service/results';
import {DimensionCard} from './DimensionCard';
import {round, upperCaseToTitle} from './scoreTexts';
import {sendBodyScoringAnalytics} from './sendBodyScoringAnalytics';

/**
 * Narrows the key's type so that it can index ScoreTypes. The compiler takes this on trust, so
 * each entry of neededDimensions must really be a key of ScoreTypes, or its card would have no
 * title.
 */
const isNeeded = (key: string): key is keyof typeof ScoreTypes => neededDimensions.includes(key);

/** The dimensions that users see. Reports get all of them. */
export function DimensionRow({dimensions}: {dimensions: readonly ScoreEntry[]}) {
  // Runs again whenever the array is a new one, even with equal contents.
  useEffect(() => {
    for (const {key, value} of dimensions) {
      sendBodyScoringAnalytics('dimension', upperCaseToTitle(key), value.value);
    }
  }, [dimensions]);

  return (
    <View style={styles.row}>
      {dimensions.map(
        ({key, value}) =>
          isNeeded(key) && (
            <DimensionCard
              comparison={value.comparison === undefined ? undefined : round(value.comparison, 1)}
              dimensionTitle={ScoreTypes[key]}
              key={key}
              score={round(value.value, 1)}
              scoreColor={colorConstToColor[value.value_color]}
            />
          ),
      )}
    </View>
  );
}

/**
 * The row doesn't wrap and a card takes about a third of the screen, so a fourth needed dimension
 * would run over the edges.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', justifyContent: 'center', marginTop: 16},
});
