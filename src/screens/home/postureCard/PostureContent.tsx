/*
 * Draws the text of the card with the card's bottom part after it. The two come as a fragment, so
 * the parent's own view lays them out. Text and options arrive together in one content object,
 * while the state is only handed on to the bottom part.
 */
import {Text} from '@/components/common/Text';
import {automationIDs} from '@/constants/automationIDs';
import {typography} from '@/theme/typography';
import {PostureCardBottom} from './PostureCardBottom';
import type {PostureCardContent} from './postureCardContent';
import type {PostureCardState} from './postureCardStates';

interface PostureContentProps {
  postureCardState: PostureCardState;
  currentPostureContent: PostureCardContent;
}

export const PostureContent = ({
  postureCardState,
  currentPostureContent: {text, textOptions},
}: PostureContentProps) => (
  <>
    <Text
      options={textOptions}
      style={typography.body_medium.DarkSemiBold}
      testID={automationIDs.postureMainText}
    >
      {text}
    </Text>
    <PostureCardBottom postureCardState={postureCardState} />
  </>
);
