import {observer} from 'mobx-react-lite';
import {StyleSheet, View} from 'react-native';
import {Card} from '@/components/common/Card';
import {SCREEN_WIDTH} from '@/constants/appConstants';
import {automationIDs} from '@/constants/automationIDs';
import {colors} from '@/theme/colors';
import {testId} from '@/utils/testId';
import {PostureCardHeader} from './PostureCardHeader';
import {PostureContent} from './PostureContent';
import {PostureProgress} from './PostureProgress';
import type {PostureCardContent} from './postureCardContent';
import {PostureCardState, postureCardsWithImage} from './postureCardStates';

interface PostureCardProps {
  onPress: () => void;
  postureCardState: PostureCardState;
  currentPostureContent: PostureCardContent;
  /** Minutes, as the goal. */
  uptimeInMin: number;
  uptimeGoal: number;
}

/** Leads to posture training: with a tip, or with today's minutes. */
export const PostureCard = observer(function PostureCard({
  onPress,
  postureCardState,
  currentPostureContent,
  uptimeInMin,
  uptimeGoal,
}: PostureCardProps) {
  const hasImage = postureCardsWithImage.includes(postureCardState);
  const isComing = postureCardState === PostureCardState.ComingSoon;
  const {svg: Picture} = currentPostureContent;
  return (
    <Card
      cardStyle={[styles.card, isComing && styles.outlined]}
      disabled={isComing}
      onPress={onPress}
    >
      {hasImage && (
        <View {...testId(automationIDs.postureCardImage)} style={styles.picture}>
          <Picture
            height="100%"
            preserveAspectRatio="xMidYMin slice"
            style={StyleSheet.absoluteFill}
            width="100%"
          />
        </View>
      )}
      <View style={styles.body}>
        <PostureCardHeader postureCardState={postureCardState} />
        {hasImage ? (
          <PostureContent
            currentPostureContent={currentPostureContent}
            postureCardState={postureCardState}
          />
        ) : (
          <PostureProgress
            postureCardState={postureCardState}
            totalMin={uptimeGoal}
            uptimeInMin={uptimeInMin}
          />
        )}
      </View>
    </Card>
  );
});

const styles = StyleSheet.create({
  card: {flexDirection: 'row'},
  // A disabled card has no shadow that would set it off.
  outlined: {borderWidth: 1, borderColor: colors.grey_light1},
  picture: {
    width: SCREEN_WIDTH / 4,
    borderTopLeftRadius: 16,
    borderBottomLeftRadius: 16,
    overflow: 'hidden',
  },
  body: {flex: 1, gap: 8, padding: 16},
});
