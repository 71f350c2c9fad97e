import {observer} from 'mobx-react-lite';
import {ActivityIndicator, StyleSheet, View} from 'react-native';
import {Text} from '@/components/common/Text';
import type {PlaylistRecord} from '@/database/playlistSchemas';
import type {TextKey} from '@/i18n/i18n';
import {usePlaylistStatus} from '@/screens/playlist/usePlaylistStatus';
import type {CarePlanStore} from '@/stores/carePlan/CarePlanStore';
import type {PlaylistState} from '@/stores/carePlan/carePlanTypes';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {calcWidth} from '@/utils/sizeUtils';

interface PlaylistCardFooterProps {
  item: PlaylistRecord;
  carePlanStore: CarePlanStore;
  loadingState: PlaylistState;
}

/** How many times as large the phone may make these words until one would break, in Spanish. */
const SIZE_LIMIT = Math.max(calcWidth(1.15), 1);

/** How much there is to do, and whether it can begin. */
export const PlaylistCardFooter = observer(function PlaylistCardFooter({
  item: {id, exercises, educations},
  carePlanStore: {playlist, isOngoing, isFirstExercise, exercisesCompleteInCurrentPlaylist},
  loadingState,
}: PlaylistCardFooterProps) {
  // The store tells only of the open playlist.
  const isOpen = id === playlist?.id;
  const isWelcome = isOpen && isFirstExercise;
  const status = usePlaylistStatus(loadingState, isOpen && isOngoing, isWelcome);
  return (
    <View style={styles.footer}>
      {!isWelcome && (
        <View style={styles.counts}>
          <Count
            done={isOpen ? exercisesCompleteInCurrentPlaylist : 0}
            label="exercises_label"
            total={exercises.length}
          />
          <View style={styles.divider} />
          <Count label="learning" total={educations.length} />
        </View>
      )}
      <View style={[styles.status, isWelcome && styles.onlyStatus]}>
        {status.isLoading && (
          // The text beside it says the same.
          <ActivityIndicator aria-hidden color={colors.blue_corp} size="small" />
        )}
        <Text
          accessibilityRole="link"
          maxFontSizeMultiplier={SIZE_LIMIT}
          style={[status.style, styles.label, isWelcome && styles.onlyLabel]}
          testID={status.testID}
        >
          {status.label}
        </Text>
      </View>
    </View>
  );
});

interface CountProps {
  label: TextKey;
  total: number;
  done?: number;
}

const Count = ({label, total, done = 0}: CountProps) => (
  <View style={styles.count}>
    <Text isNotTranslated style={typography.body_medium.DarkSemiBold}>
      {done > 0 ? `${done}/${total}` : String(total)}
    </Text>
    <Text maxFontSizeMultiplier={SIZE_LIMIT} style={typography.caption.GreyMedium}>
      {label}
    </Text>
  </View>
);

/** The banner of a finished playlist covers the footer. */
export const FOOTER_HEIGHT = 72;

const styles = StyleSheet.create({
  footer: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: FOOTER_HEIGHT,
    paddingHorizontal: 12,
  },
  counts: {flexDirection: 'row', alignItems: 'center', gap: 8},
  count: {alignItems: 'center'},
  divider: {width: 1, height: 32, backgroundColor: colors.grey_shade3},
  status: {flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: 4},
  onlyStatus: {justifyContent: 'center'},
  label: {flexShrink: 1, textAlign: 'right'},
  onlyLabel: {textAlign: 'center'},
});
