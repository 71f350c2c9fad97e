/*
 * Draws the posture card's minutes in one row: a ring with an icon inside, the numbers beside it
 * and the action at the end. Ring and numbers get the same two values, so they can't disagree. The
 * state picks the colours and, in getIcon, the picture; the minutes matter there only when the
 * state alone doesn't decide.
 */
import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {
  CircleProgressIndicator,
  ProgressText,
  ProgressTextFontSize,
} from '@/components/common/progressIndicators';
import {icons} from '@/components/icons/icons';
import {automationIDs} from '@/constants/automationIDs';
import {colors} from '@/theme/colors';
import {PostureCardBottom} from './PostureCardBottom';
import {PostureCardState} from './postureCardStates';

interface PostureProgressProps {
  postureCardState: PostureCardState;
  /**
   * Both the progress of the ring and, when the state is neither Active nor WeeklyGoalAchieved,
   * the choice between two grey icons.
   */
  uptimeInMin: number;
  totalMin: number;
}

/** Today's minutes against the goal. */
export function PostureProgress({postureCardState, uptimeInMin, totalMin}: PostureProgressProps) {
  return (
    <View style={styles.row}>
      <CircleProgressIndicator
        counterBorder={6}
        counterSize={48}
        currentValue={uptimeInMin}
        fillColor={
          postureCardState === PostureCardState.Inactive ? colors.light_grey4 : colors.primary
        }
        targetValue={totalMin}
      >
        <SvgView
          svg={getIcon(postureCardState, uptimeInMin)}
          testID={automationIDs.circleProgressIcon}
        />
      </CircleProgressIndicator>
      <ProgressText
        active={postureCardState === PostureCardState.Active}
        currentValue={uptimeInMin}
        fontSize={ProgressTextFontSize.BODY_MEDIUM}
        targetValue={totalMin}
      />
      <View style={styles.action}>
        <PostureCardBottom postureCardState={postureCardState} />
      </View>
    </View>
  );
}

/**
 * Active and a met goal have their own icons, whatever the minutes. In the default branch,
 * Inactive with 5 minutes gives the pause icon, and with 0 the grey uptime icon.
 */
function getIcon(state: PostureCardState, uptimeInMin: number): ReactNode {
  switch (state) {
    case PostureCardState.Active:
      return <icons.IconUptimeOrange color={colors.primary} />;
    case PostureCardState.WeeklyGoalAchieved:
      return <icons.IconTrophy />;
    default:
      return uptimeInMin > 0 ? (
        <icons.IconPauseGrey />
      ) : (
        <icons.IconUptimeGrey height={20} width={20} />
      );
  }
}

const styles = StyleSheet.create({
  // On narrow screens large letters need a line for the action.
  row: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12},
  action: {flexShrink: 1, marginLeft: 'auto'},
});
