import {type StyleProp, StyleSheet, type ViewStyle} from 'react-native';
import {Button} from '@/components/molecules/Button';
import {typography} from '@/theme/typography';

interface SmallButtonProps {
  /** Shown as it is. */
  title: string;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

/** Of the testers' tools: it takes little room and reports no taps. */
export const SmallButton = ({title, onPress, style}: SmallButtonProps) => (
  <Button
    isNotTranslated
    btnStyle={styles.box}
    btnTextStyle={typography.body_medium.DarkSemiBold}
    onPress={onPress}
    style={[styles.button, style]}
    triggerAnalytics={false}
  >
    {title}
  </Button>
);

const styles = StyleSheet.create({
  button: {minWidth: 64},
  box: {minHeight: 40, paddingHorizontal: 8},
});
