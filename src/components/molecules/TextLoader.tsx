import {
  ActivityIndicator,
  type ActivityIndicatorProps,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
} from 'react-native';
import {Text} from '@/components/common/Text';
import {useControlName} from '@/components/common/useControlName';
import {automationIDs} from '@/constants/automationIDs';
import {colors} from '@/theme/colors';

interface TextLoaderProps extends Pick<ActivityIndicatorProps, 'color' | 'size'> {
  children?: string;
  isNotTranslated?: boolean;
  style?: StyleProp<TextStyle>;
}

/** A spinner followed by a text. */
export function TextLoader({
  color = colors.white,
  size = 'small',
  children,
  isNotTranslated,
  style,
}: TextLoaderProps) {
  const label = useControlName('loading');
  return (
    <View style={styles.row}>
      <ActivityIndicator accessibilityLabel={label} color={color} size={size} />
      <Text
        isNotTranslated={isNotTranslated}
        style={[styles.text, style]}
        testID={automationIDs.textLoader}
      >
        {children}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8},
  text: {flexShrink: 1},
});
