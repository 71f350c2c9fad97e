import {Animated, StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {Circle, Defs, LinearGradient, Stop, Svg} from 'react-native-svg';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {Button} from '@/components/molecules/Button';
import {SCREEN_HEIGHT, SCREEN_WIDTH} from '@/constants/appConstants';
import {automationIDs} from '@/constants/automationIDs';
import type {TextKey} from '@/i18n/i18n';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {withOpacity} from '@/utils/withOpacity';
import {useAnimation} from './useAnimation';

interface PanelAction {
  label: TextKey;
  action: () => void;
  testID: string;
}

interface CalibrationFailedProps {
  isVisible: boolean;
  subtitle: TextKey;
  positiveAction: PanelAction;
  negativeAction?: PanelAction;
}

/** Small screens have to hold both buttons, too. */
const HEIGHT = Math.max(SCREEN_HEIGHT * 0.47, 360);
const CIRCLE = 700;

/** A panel that only its buttons close. */
export function CalibrationFailed({
  isVisible,
  subtitle,
  positiveAction,
  negativeAction,
}: CalibrationFailedProps) {
  const {bottom} = useSafeAreaInsets();
  const animatedStyle = useAnimation(isVisible, HEIGHT - bottom);
  return (
    animatedStyle && (
      <Animated.View style={[styles.panel, animatedStyle]}>
        <Svg height={CIRCLE} style={styles.circle} width={CIRCLE}>
          <Defs>
            <LinearGradient id="calibrationFailed" x1="0" x2="0" y1="0" y2="1">
              <Stop offset="0" stopColor={colors.blue_shade1_opacity2} />
              <Stop offset={HEIGHT / CIRCLE} stopColor={colors.blue_shade1} />
            </LinearGradient>
          </Defs>
          {/* The figure behind it would make the white text hard to read. */}
          <Circle cx={CIRCLE / 2} cy={CIRCLE / 2} fill={colors.blue_corp} r={CIRCLE / 2} />
          <Circle cx={CIRCLE / 2} cy={CIRCLE / 2} fill="url(#calibrationFailed)" r={CIRCLE / 2} />
        </Svg>
        <View style={styles.content}>
          <SvgView
            svg={<icons.AlertCircle height={32} width={32} />}
            testID={automationIDs.alertCircleIcon}
          />
          <Text accessibilityRole="header" style={styles.title}>
            whoops
          </Text>
          <Text style={styles.subtitle}>{subtitle}</Text>
          <Button
            btnStyle={styles.button}
            btnTextStyle={styles.buttonText}
            mode="secondary"
            onPress={positiveAction.action}
            style={styles.positive}
            testID={positiveAction.testID}
            triggerAnalytics={false}
          >
            {positiveAction.label}
          </Button>
          {negativeAction && (
            <Button
              btnTextStyle={styles.buttonText}
              mode="text"
              onPress={negativeAction.action}
              style={styles.negative}
              testID={negativeAction.testID}
              triggerAnalytics={false}
            >
              {negativeAction.label}
            </Button>
          )}
        </View>
      </Animated.View>
    )
  );
}

const styles = StyleSheet.create({
  panel: {position: 'absolute', right: 0, bottom: 0, left: 0, overflow: 'hidden'},
  circle: {position: 'absolute', top: 0, left: (SCREEN_WIDTH - CIRCLE) / 2},
  content: {alignItems: 'center', margin: 24},
  title: {...typography.title.WhiteSemiBold, marginTop: 8, textAlign: 'center'},
  subtitle: {...typography.body_large.WhiteSemiBold, marginTop: 8, textAlign: 'center'},
  positive: {alignSelf: 'stretch', marginTop: 30},
  button: {backgroundColor: withOpacity(colors.white, 0.4), borderWidth: 0},
  buttonText: {color: colors.white},
  negative: {alignSelf: 'stretch', marginTop: 16},
});
