import type {ReactNode} from 'react';
import {type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle} from 'react-native';
import {LinkText} from '@/components/atoms/LinkText';
import {Text} from '@/components/common/Text';
import type {TextKey} from '@/i18n/i18n';
import {typography} from '@/theme/typography';

interface AccountCardProps {
  title?: TextKey;
  titleStyle?: StyleProp<TextStyle>;
  buttonTitle?: TextKey;
  buttonTitleStyle?: StyleProp<TextStyle>;
  /** Without it there is no button. */
  onPress?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
  testIdTitle?: string;
  testIdButtonTitle?: string;
  children?: ReactNode;
}

/** A section of the account page. One without a title is only a button. */
export const AccountCard = ({
  title,
  titleStyle,
  buttonTitle,
  buttonTitleStyle,
  onPress,
  containerStyle,
  testIdTitle,
  testIdButtonTitle,
  children,
}: AccountCardProps) => (
  <View style={[styles.card, containerStyle]}>
    <View style={styles.header}>
      {title && (
        <Text accessibilityRole="header" style={[styles.title, titleStyle]} testID={testIdTitle}>
          {title}
        </Text>
      )}
      {onPress && (
        <LinkText
          onPress={() => onPress()}
          style={[styles.button, buttonTitleStyle]}
          testID={testIdButtonTitle}
          triggerAnalytics={false}
        >
          {buttonTitle}
        </LinkText>
      )}
    </View>
    {children}
  </View>
);

const styles = StyleSheet.create({
  card: {paddingHorizontal: 24},
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 16,
    minHeight: 56,
  },
  title: {...typography.body_large.DarkSemiBold, flexShrink: 1},
  button: {...typography.body_large.BlueSemiBold, paddingVertical: 12},
});
