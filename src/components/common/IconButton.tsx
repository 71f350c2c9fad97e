import {
  type NavigationProp,
  type NavigationState,
  type ParamListBase,
  useNavigation,
  useRoute,
} from '@react-navigation/native';
import {type StyleProp, StyleSheet, TouchableOpacity, type ViewStyle} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {AnalyticProperties} from '@/constants/analyticProperties';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {Analytics} from '@/services/analytics/Analytics';
import {testId} from '@/utils/testId';
import {type IconButtonMode, IconButtonModes, iconButtonLooks} from './iconButtonModes';
import {useControlName} from './useControlName';

interface IconButtonProps {
  onPress: () => void;
  mode?: IconButtonMode;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** An icon that works as a button. It reports where its tap has led to, so the handler runs first. */
export function IconButton({
  onPress,
  mode = IconButtonModes.back,
  disabled = false,
  style,
}: IconButtonProps) {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const route = useRoute();
  const {Icon, controlName, buttonID, iconID, event} = iconButtonLooks[mode];
  const label = useControlName(controlName);

  const report = () => {
    if (mode === IconButtonModes.send) {
      void Analytics.sendEvent(event, {[AnalyticProperties.screenName]: AnalyticScreens.Chat});
      return;
    }
    const state = (navigation.getParent() ?? navigation).getState();
    void Analytics.sendEvent(event, {
      [AnalyticProperties.screenName]: route.name,
      [AnalyticProperties.destinationScreen]:
        event === AnalyticEvents.back_tapped ? nestedFocusedRoute(state) : undefined,
    });
  };

  return (
    <TouchableOpacity
      accessibilityLabel={label}
      {...testId(buttonID)}
      accessibilityRole="button"
      accessible
      disabled={disabled}
      hitSlop={8}
      onPress={() => {
        onPress();
        report();
      }}
      style={[styles.button, style]}
    >
      <SvgView svg={<Icon />} testID={iconID} />
    </TouchableOpacity>
  );
}

/** The route in front of the navigator that stands in the focused route. */
function nestedFocusedRoute({routes, index}: NavigationState): string | undefined {
  const nested = routes[index]?.state;
  return nested?.routes[nested.index ?? nested.routes.length - 1]?.name;
}

const styles = StyleSheet.create({
  button: {width: 32, height: 32, alignItems: 'center', justifyContent: 'center'},
});
