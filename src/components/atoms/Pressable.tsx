import {memo} from 'react';
import {TouchableOpacity, type TouchableOpacityProps} from 'react-native';
import {reportTap} from '@/components/common/reportTap';
import {useButtonAnalytics} from '@/services/analytics/analyticsHooks';

interface PressableProps extends Omit<TouchableOpacityProps, 'onPress'> {
  /** Names the tap in product analytics; without it nothing is reported. */
  componentName?: string;
  onPress?: () => void;
}

/** A touchable that reports its taps. */
export const Pressable = memo(function Pressable({
  componentName,
  onPress,
  ...touchableProps
}: PressableProps) {
  const {sendAnalytics} = useButtonAnalytics(componentName, null, {isNotTranslated: true});
  return (
    <TouchableOpacity
      accessibilityRole="button"
      {...touchableProps}
      onPress={() => {
        reportTap(sendAnalytics);
        onPress?.();
      }}
    />
  );
});
