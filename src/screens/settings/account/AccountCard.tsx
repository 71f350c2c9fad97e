import type {ReactNode} from 'react';
import {
  type StyleProp,
  StyleSheet,
  type TextStyle,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';
import {Text} from '@/components/common/Text';
import {AnalyticScreens} from '@/constants/brandAnalytics';
import type {TextKey} from '@/i18n/i18n';
import {useTranslation} from '@/i18n/useTranslation';
import {Analytics} from '@/services/analytics/Analytics';
import {typography} from '@/theme/typography';

interface AccountCardProps {
  title?: TextKey;
  titleStyle?: StyleProp<TextStyle>;
  buttonTitle?: TextKey;
  buttonTitleStyle?: StyleProp<TextStyle>;
  /** Without it there is no button. */
  onPress?: () => void;
  /** The event that a tap sends. */
  analytics?: string;
  containerStyle?: StyleProp<ViewStyle>;
  testIdTitle?: string;
  testIdButtonTitle?: string;
  children?: ReactNode;
}

/** A section of the account page. One without a title is only a button. */
export function AccountCard({
  title,
  titleStyle,
  buttonTitle,
  buttonTitleStyle,
  onPress,
  analytics,
  containerStyle,
  testIdTitle,
  testIdButtonTitle,
  children,
}: AccountCardProps) {
  const {t} = useTranslation();
  const handlePress = () => {
    if (analytics) {
      void Analytics.sendEvent(analytics, {screenName: AnalyticScreens.settingsMyAccount});
    }
    onPress?.();
  };
  return (
    <View style={[styles.card, containerStyle]}>
      <View style={styles.header}>
        {title && (
          <Text accessibilityRole="header" style={[styles.title, titleStyle]} testID={testIdTitle}>
            {title}
          </Text>
        )}
        {onPress && buttonTitle && (
          <TouchableOpacity
            // Several sections have a button of the same name.
            accessibilityLabel={title && `${t(buttonTitle)}: ${t(title)}`}
            accessibilityRole="button"
            onPress={handlePress}
            style={[styles.button, !title && styles.onlyButton]}
          >
            <Text style={[styles.buttonTitle, buttonTitleStyle]} testID={testIdButtonTitle}>
              {buttonTitle}
            </Text>
          </TouchableOpacity>
        )}
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {paddingHorizontal: 24},
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 16,
    minHeight: 56,
  },
  title: {...typography.body_large.DarkSemiBold, flexShrink: 1, paddingVertical: 12},
  button: {paddingVertical: 12},
  onlyButton: {flexShrink: 1},
  buttonTitle: typography.body_large.BlueSemiBold,
});
