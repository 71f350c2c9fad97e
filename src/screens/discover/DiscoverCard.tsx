import {observer} from 'mobx-react-lite';
import {StyleSheet, useWindowDimensions, View} from 'react-native';
import {Card} from '@/components/common/Card';
import {Text} from '@/components/common/Text';
import {discoverImages} from '@/components/icons/discoverImages';
import {SCREEN_WIDTH} from '@/constants/appConstants';
import {automationIDs} from '@/constants/automationIDs';
import type {DiscoverCardContent} from '@/constants/discoverCards';
import {COLUMN_LABEL_SIZE_LIMIT, typography} from '@/theme/typography';
import {testId} from '@/utils/testId';

interface DiscoverCardProps {
  currentContent: DiscoverCardContent;
  onPress: () => void;
}

/** A tip with its picture. */
export const DiscoverCard = observer(function DiscoverCard({
  currentContent: {text, svg},
  onPress,
}: DiscoverCardProps) {
  const Picture = discoverImages[svg];
  const {fontScale} = useWindowDimensions();
  return (
    <Card cardStyle={styles.card} onPress={onPress}>
      <View style={styles.texts}>
        <Text
          maxFontSizeMultiplier={COLUMN_LABEL_SIZE_LIMIT}
          style={typography.caption.GreySemiBold}
          testID={automationIDs.discoverCardTitle}
        >
          weekly_discovery
        </Text>
        <Text
          accessibilityRole="link"
          style={typography.body_medium.DarkSemiBold}
          testID={automationIDs.discoverCardText}
        >
          {text}
        </Text>
      </View>
      <View
        {...testId(automationIDs.discoverCardSvg)}
        style={[styles.picture, {width: PICTURE_WIDTH / Math.max(fontScale, 1)}]}
      >
        <Picture
          height="100%"
          preserveAspectRatio="xMidYMin slice"
          style={StyleSheet.absoluteFill}
          width="100%"
        />
      </View>
    </Card>
  );
});

/** Larger letters take some of it. */
const PICTURE_WIDTH = SCREEN_WIDTH * 0.45;

const styles = StyleSheet.create({
  card: {flexDirection: 'row', minHeight: 124},
  texts: {flex: 1, justifyContent: 'center', gap: 8, padding: 16},
  picture: {
    borderTopRightRadius: 16,
    borderBottomRightRadius: 16,
    overflow: 'hidden',
  },
});
