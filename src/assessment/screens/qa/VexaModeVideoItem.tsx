import {View} from 'react-native';
import {Text} from '@/components/common/Text';
import {typography} from '@/theme/typography';
import {commonStyles} from './commonStyles';
import {VexaQAModeButton} from './VexaQAModeButton';

interface VexaModeVideoItemProps {
  onPress: () => void;
  title: string;
  selected: boolean;
  /** The name of the film that was picked. */
  videoTitle?: string;
}

/** A set, and the film that takes the place of its recording. */
export const VexaModeVideoItem = ({
  onPress,
  title,
  selected,
  videoTitle,
}: VexaModeVideoItemProps) => (
  <View style={[commonStyles.row, {alignItems: 'center'}]}>
    <VexaQAModeButton onBtnPress={onPress} selected={selected} title={title} />
    <Text isNotTranslated style={typography.body_small.DarkRegular}>
      {videoTitle}
    </Text>
  </View>
);
