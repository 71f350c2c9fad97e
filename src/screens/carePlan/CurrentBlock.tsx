import {StyleSheet, View} from 'react-native';
import {Divider} from '@/components/common/Divider';
import {Text} from '@/components/common/Text';
import {automationIDs} from '@/constants/automationIDs';
import type {CarePlanBlock} from '@/stores/carePlan/carePlanSchema';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {findCurrent} from '@/utils/lists';
import {BlockContainer} from './BlockContainer';
import {CurrentBlockProgressBar} from './CurrentBlockProgressBar';
import {countFinished} from './planProgress';

/** The block that the user is at, and how far they are in it. */
export function CurrentBlock({block}: {block: CarePlanBlock}) {
  const {playlists} = block;
  const finished = countFinished(playlists);
  // The bar reaches to the end of the current playlist.
  const reached = findCurrent(playlists)?.ordinal ?? finished;
  return (
    <View style={styles.card}>
      <BlockContainer block={block} />
      <Divider />
      <View style={styles.progress}>
        <Text
          isNotTranslated
          style={typography.body_medium.DarkGreyRegular}
          testID={automationIDs.carePlanCurrentBlockProgressText}
        >
          <Text isNotTranslated style={typography.body_medium.DarkSemiBold}>
            {finished}
          </Text>
          <Text
            options={{lengthOfThePlaylist: playlists.length}}
            style={typography.body_medium.DarkGreyRegular}
          >
            playlist_complete
          </Text>
        </Text>
        <CurrentBlockProgressBar
          progress={(reached / Math.max(playlists.length, 1)) * 100}
          steps={playlists}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    borderWidth: 1,
    borderColor: colors.grey,
    borderRadius: 16,
    backgroundColor: colors.white,
    boxShadow: [{offsetX: 0, offsetY: 2, blurRadius: 8, color: colors.shadow}],
  },
  progress: {gap: 12, padding: 16},
});
