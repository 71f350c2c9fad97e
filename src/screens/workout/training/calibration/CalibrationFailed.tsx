import {StyleSheet} from 'react-native';
import {Defs, LinearGradient, Path, Stop, Svg} from 'react-native-svg';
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
import {RisingPanel} from './RisingPanel';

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

const MIN_HEIGHT = SCREEN_HEIGHT * 0.47;
const CIRCLE = 700;

/** A panel that only its buttons close. */
export function CalibrationFailed({
  isVisible,
  subtitle,
  positiveAction,
  negativeAction,
}: CalibrationFailedProps) {
  return (
    <RisingPanel background={<Ground />} isVisible={isVisible} minHeight={MIN_HEIGHT}>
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
    </RisingPanel>
  );
}

const RADIUS = CIRCLE / 2;
/** The upper half of a large disc, and plain ground below it. */
const SHAPE = `M0 ${RADIUS}a${RADIUS} ${RADIUS} 0 0 1 ${CIRCLE} 0v${RADIUS}H0z`;

const Ground = () => (
  <Svg height={CIRCLE} style={styles.circle} width={CIRCLE}>
    <Defs>
      <LinearGradient id="calibrationFailed" x1="0" x2="0" y1="0" y2="1">
        <Stop offset="0" stopColor={colors.blue_shade1} stopOpacity={0.6} />
        <Stop offset={MIN_HEIGHT / CIRCLE} stopColor={colors.blue_shade1} />
      </LinearGradient>
    </Defs>
    {/* The figure behind it would make the white text hard to read. */}
    <Path d={SHAPE} fill={colors.blue_corp} />
    <Path d={SHAPE} fill="url(#calibrationFailed)" />
  </Svg>
);

const styles = StyleSheet.create({
  circle: {position: 'absolute', top: 0, left: (SCREEN_WIDTH - CIRCLE) / 2},
  title: {...typography.title.WhiteSemiBold, marginTop: 8, textAlign: 'center'},
  subtitle: {...typography.body_large.WhiteSemiBold, marginTop: 8, textAlign: 'center'},
  positive: {alignSelf: 'stretch', marginTop: 30},
  button: {backgroundColor: withOpacity(colors.white, 0.4), borderWidth: 0},
  buttonText: {color: colors.white},
  negative: {alignSelf: 'stretch', marginTop: 16},
});
