import {StyleSheet} from 'react-native';
import {Card} from '@/components/common/Card';
import {Text} from '@/components/common/Text';
import {typography} from '@/theme/typography';

/** Leads testers to the camera assessment. */
export const VexaCard = ({onPress}: {onPress: () => void}) => (
  <Card cardStyle={styles.card} onPress={onPress}>
    <Text accessibilityRole="link" isNotTranslated style={typography.body_medium.DarkSemiBold}>
      VEXA Feature
    </Text>
  </Card>
);

const styles = StyleSheet.create({
  card: {height: 48, alignItems: 'center', justifyContent: 'center'},
});
