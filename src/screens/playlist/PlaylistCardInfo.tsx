/*
 * Builds the head of the playlist sheet from one playlist record. sumUp turns the record into
 * three figures, which are taken at mount and kept in state, while listAccessories gathers the
 * things of all exercises on each render and drops repeats. Fixed labels go to Text as keys; the
 * finished heading is marked as not translated. Missing pictures of the engage view and of the
 * accessories are reported through the same callback.
 */
import {memo, useState} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import {Divider} from '@/components/common/Divider';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {SEC_IN_MIN} from '@/constants/appConstants';
import {automationIDs} from '@/constants/automationIDs';
import type {AccessoryRecord, ExerciseRecord, PlaylistRecord} from '@/database/playlistSchemas';
import {useTranslation} from '@/i18n/useTranslation';
import {typography} from '@/theme/typography';
import {AccessoryView} from './AccessoryView';
import {type Focus, FocusItem} from './FocusItem';
import {PlaylistEngageView} from './PlaylistEngageView';

interface PlaylistCardInfoProps {
  /**
   * Another playlist needs a fresh mount, for example through a new key, because the figures are
   * not worked out again.
   */
  playListItem: PlaylistRecord;
  /** The media cache lacks a picture. */
  onAssetError: (url: string) => void;
  isFirstPlaylist: boolean;
  isZNTSensorless: boolean;
}

/** The head of the playlist sheet: what the playlist is about, and what it takes. */
export const PlaylistCardInfo = memo(function PlaylistCardInfo({
  playListItem,
  onAssetError,
  isFirstPlaylist,
  isZNTSensorless,
}: PlaylistCardInfoProps) {
  // Upper case depends on the language: in Turkish, i becomes İ.
  const {t, language} = useTranslation();
  // They stay as they are while the sheet shows this playlist.
  const [focuses] = useState(() => sumUp(playListItem));
  // When this is empty, the heading and the row are left out together; the divider stays.
  const accessories = listAccessories(playListItem.exercises);
  return (
    <View style={styles.info}>
      <Text accessibilityRole="header" isNotTranslated style={styles.number}>
        {`${t('playlist').toLocaleUpperCase(language)} ${playListItem.ordinal}`}
      </Text>
      <PlaylistEngageView
        firstEngageHeaderFont={typography.title.GreyMedium}
        isFirstPlaylist={isFirstPlaylist}
        isZNTSensorless={isZNTSensorless}
        onError={onAssetError}
        title={playListItem.desc}
        titleStyle={styles.title}
        topImage={playListItem.assets?.topImage}
      />
      <View style={styles.focuses}>
        {focuses.map((item, index) => (
          <FocusItem
            icon={index === 0 ? icons.IconClock : undefined}
            index={index}
            item={item}
            key={item.label}
          />
        ))}
      </View>
      <Divider style={styles.divider} />
      {accessories.length > 0 && (
        <View style={styles.accessories}>
          <Text
            style={typography.body_small.DarkGreyMedium}
            testID={automationIDs.youWillNeedLabel}
          >
            you_will_need
          </Text>
          <ScrollView
            alwaysBounceHorizontal={false}
            contentContainerStyle={styles.pills}
            horizontal
            showsHorizontalScrollIndicator={false}
          >
            {accessories.map((item, index) => (
              <AccessoryView index={index} item={item} key={item.title} onError={onAssetError} />
            ))}
          </ScrollView>
        </View>
      )}
    </View>
  );
});

/**
 * The minutes must stay first, since the clock is drawn at index 0, and the labels must differ,
 * since they serve as keys. 1530 seconds are 25.5 minutes and show as 26; under 30 seconds shows
 * as 0.
 */
const sumUp = ({durationSec, exercises, educations}: PlaylistRecord): Focus[] => [
  {label: 'bigMin', value: Math.round(durationSec / SEC_IN_MIN)},
  {label: 'exercises_value', value: exercises.length},
  {label: 'learning_value', value: educations.length},
];

/** Each thing once, by its name. */
function listAccessories(exercises: readonly ExerciseRecord[]): AccessoryRecord[] {
  // Either list may be missing. Within an exercise, resistance comes before helpers, and the
  // exercises keep their order.
  const all = exercises.flatMap(({accessories}) => [
    ...(accessories?.resistance ?? []),
    ...(accessories?.helpers ?? []),
  ]);
  // findIndex gives the first entry with the same title, so only that one matches its own index.
  // For Mat, Chair, Mat the third entry finds 0, not 2, and is dropped. The first entry's picture
  // is the one shown, and the titles can serve as keys.
  return all.filter(({title}, index) => all.findIndex(other => other.title === title) === index);
}

/**
 * The accessories have no right margin, so the row scrolls to the screen's edge; the padding of
 * the pills keeps the last one 24 away from it.
 */
const styles = StyleSheet.create({
  info: {gap: 16, paddingBottom: 24},
  number: {...typography.body_small.GreySemiBold, textAlign: 'center'},
  title: {...typography.title.DarkMedium, width: '85%'},
  focuses: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    columnGap: 20,
    rowGap: 8,
    marginHorizontal: 24,
  },
  divider: {marginHorizontal: 24},
  accessories: {gap: 8, marginLeft: 24},
  pills: {gap: 8, paddingRight: 24},
});
