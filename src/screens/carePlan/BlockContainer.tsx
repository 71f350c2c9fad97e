import {memo} from 'react';
import {StyleSheet, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {BLOCK_NAME, BLOCK_TEST_IDS} from '@/constants/planBlocks';
import type {CarePlanBlock} from '@/stores/carePlan/carePlanSchema';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {BLOCK_ICON} from './blockIcons';

const PICTURE_SIZE = 44;

/** A block of the plan: done, current or still locked. */
export const BlockContainer = memo(function BlockContainer({block}: {block: CarePlanBlock}) {
  const {ordinal, isCurrent, isDone, description, playlists} = block;
  const isLocked = !isCurrent && !isDone;
  const Picture = BLOCK_ICON[ordinal]?.[isLocked ? 'locked' : 'active'];
  const testIds = BLOCK_TEST_IDS[ordinal];
  return (
    <View style={[styles.row, isLocked && styles.locked]}>
      {!isCurrent && (
        <SvgView
          svg={isDone ? <icons.IconPlanDone /> : <icons.IconLock />}
          testID={isDone ? testIds?.testIdDoneIcon : testIds?.testIdLockedIcon}
        />
      )}
      {Picture && (
        <SvgView
          svg={<Picture height={PICTURE_SIZE} width={PICTURE_SIZE} />}
          testID={testIds?.testIdIcon}
        />
      )}
      <View style={styles.texts}>
        <Text
          style={isCurrent ? typography.subtitle.DarkSemiBold : typography.body_large.DarkSemiBold}
          testID={testIds?.testIdTitle}
        >
          {BLOCK_NAME[ordinal]}
        </Text>
        {isCurrent ? (
          <Text isNotTranslated style={styles.subtitle} testID={testIds?.testIdSubtitle}>
            {description}
          </Text>
        ) : (
          <Text
            options={{quantityOfWorkouts: playlists.length}}
            style={styles.subtitle}
            testID={testIds?.testIdSubtitle}
          >
            {isDone ? 'block_done' : 'training_left'}
          </Text>
        )}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: 12, padding: 16},
  locked: {
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.light_grey4,
    borderRadius: 16,
    backgroundColor: colors.white,
  },
  texts: {flex: 1, gap: 4},
  subtitle: typography.body_small.DarkGreyRegular,
});
