/*
 * Draws one row of the playlist: a round picture with a check over it when done, the title, and
 * the number of sets and minutes where there are any. The picture comes from listening to the
 * media cache for the item's addresses, and what the cache reports also decides the colours of a
 * finished row. Rows and the separators between them share the line's width, colour and inset, so
 * that their pieces read as one continuous line.
 */
import {memo, useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {Asset} from '@/components/media/assets/Asset';
import {SEC_IN_MIN} from '@/constants/appConstants';
import {automationIDs} from '@/constants/automationIDs';
import {AssetsRepository} from '@/services/assets/AssetsRepository';
import type {CachedAsset} from '@/services/assets/CachedAsset';
import type {PlaylistItem as Item} from '@/stores/carePlan/planHelpers';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {combineEnds} from '@/utils/combineEnds';
import {testId} from '@/utils/testId';

interface PlaylistItemProps {
  item: Item;
  /**
   * Counts from 0. It also ends the row's test ids, which keeps those of different rows apart.
   */
  index: number;
  /** Tests an index. */
  isLast: (index: number) => boolean;
}

/**
 * Half of it is the frame's corner radius, which together with the hidden overflow makes the
 * picture a circle.
 */
const PICTURE_SIZE = 44;
/** From the row's edge to its picture. */
const PICTURE_INSET = 24;
/**
 * Centred under the picture, the line begins (44 - 2) / 2 = 21 after the picture's edge, and so 24
 * + 21 = 45 from the row's edge.
 */
const LINE_WIDTH = 2;

/** From the row's edge to the line that joins the pictures. */
export const LINE_INSET = PICTURE_INSET + (PICTURE_SIZE - LINE_WIDTH) / 2;

/** One exercise or lesson, and whether it is done. */
export const PlaylistItem = memo(function PlaylistItem({item, index, isLast}: PlaylistItemProps) {
  // The duration is in seconds and is shown in rounded minutes: 90 becomes 1.5 and then 2. Zero
  // hides the figure.
  const {title, durationSec, isDone} = item;
  const {picture, isMediaMissing} = useItemPicture(item);
  // Not each kind of item has sets. Those without the field get 0, which hides the figure just as
  // a real 0 would.
  const sets = 'sets' in item ? item.sets : 0;
  // A finished item whose media are missing keeps its check, but on grey instead of the done
  // colour, and its title stays dark. The row's line turns to the done colour in either case,
  // since it follows isDone alone. The last row draws no line below its picture.
  return (
    <View style={styles.row}>
      <View style={styles.track}>
        <View {...testId(`${automationIDs.playlistItemIcon}_${index}`)} style={styles.pictureFrame}>
          <Asset
            assetStyle={pictureSize}
            lottieProps={halfway}
            placeholder={<icons.ExercisePlaceholder {...pictureSize} />}
            source={picture}
            svgProps={pictureSize}
          />
          {isDone && (
            <SvgView
              style={[styles.check, isMediaMissing && styles.checkWithoutMedia]}
              svg={<icons.IconCheck color={colors.white} />}
              testID={`${automationIDs.playlistItemCompleteIcon}_${index}`}
            />
          )}
        </View>
        {!isLast(index) && <TrackLine isDone={isDone} />}
      </View>
      <View style={styles.texts}>
        <Text
          isNotTranslated
          style={
            isDone && !isMediaMissing
              ? typography.body_medium.GreenFormSemiBold
              : typography.body_medium.DarkSemiBold
          }
          testID={`${automationIDs.playlistExerciseName}_${index}`}
        >
          {title}
        </Text>
        <View style={styles.figures}>
          {sets > 0 && (
            <Text
              options={{value: sets}}
              style={typography.body_small.GreyMedium}
              testID={`${automationIDs.playlistExerciseNumSets}_${index}`}
            >
              sets_with_count
            </Text>
          )}
          {durationSec > 0 && (
            <Text
              options={{value: Math.round(durationSec / SEC_IN_MIN)}}
              style={typography.body_small.GreyMedium}
              testID={`${automationIDs.playlistExerciseDuration}_${index}`}
            >
              minLowerCaseWithSpace
            </Text>
          )}
        </View>
      </View>
    </View>
  );
});

/** Leads from one item to the next. */
export const TrackLine = ({isDone}: {isDone: boolean}) => (
  <View style={[styles.line, isDone && styles.doneLine]} />
);

/** The last of the item's pictures that the media cache has told of. */
function useItemPicture({assets}: Item) {
  // Undefined until the cache hands over an asset; the placeholder fills the frame meanwhile.
  const [picture, setPicture] = useState<CachedAsset>();
  const [isMediaMissing, setIsMediaMissing] = useState(false);
  // Listens to each address of the item. A report with an asset replaces the picture, and one
  // without marks media as missing but leaves a picture that is already there. If one address
  // yields an asset and another none, the row therefore has both a picture and the mark.
  useEffect(() => {
    const stops = Object.values(assets ?? {}).map(url =>
      AssetsRepository.addEventListener(url, asset =>
        asset ? setPicture(asset) : setIsMediaMissing(true),
      ),
    );
    // The joined ends are the effect's clean-up: React runs them when the row goes away or gets
    // another assets object, before it listens anew.
    return combineEnds(...stops);
  }, [assets]);
  return {picture, isMediaMissing};
}

/**
 * Must stand above the styles, which spread it while the module loads. The component reads it
 * later, when it renders.
 */
const pictureSize = {height: PICTURE_SIZE, width: PICTURE_SIZE};

/** Where a movement shows best what it is. */
const halfway = {progress: 0.5};

/**
 * Later entries in a style array win, which is how doneLine and checkWithoutMedia replace just the
 * background. The line grows to fill the track below the picture, so a title of several lines gets
 * a longer piece and still meets the separator.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', gap: 16, paddingHorizontal: PICTURE_INSET},
  track: {alignItems: 'center'},
  pictureFrame: {
    ...pictureSize,
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: colors.light_grey,
    borderRadius: PICTURE_SIZE / 2,
  },
  check: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.correct,
  },
  checkWithoutMedia: {backgroundColor: colors.slate_grey},
  line: {flexGrow: 1, width: LINE_WIDTH, backgroundColor: colors.light_grey},
  doneLine: {backgroundColor: colors.correct},
  texts: {flex: 1, gap: 4, justifyContent: 'center', minHeight: PICTURE_SIZE},
  figures: {flexDirection: 'row', flexWrap: 'wrap', columnGap: 12},
});
