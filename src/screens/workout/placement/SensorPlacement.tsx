import {type RouteProp, useIsFocused, useRoute} from '@react-navigation/native';
import {useEffect, useEffectEvent, useRef} from 'react';
import {StyleSheet, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {AnimationSingle} from '@/components/media/animations';
import {Button} from '@/components/molecules/Button';
import {FootedPage} from '@/components/templates/FootedPage';
import {AnalyticProperties} from '@/constants/analyticProperties';
import {automationIDs} from '@/constants/automationIDs';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {LogSeverity} from '@/constants/logVocabulary';
import type {StrapColor} from '@/constants/sensorPlacements';
import {useHasPictureRoom} from '@/hooks/useHasPictureRoom';
import {useTavo} from '@/hooks/useTavo';
import {Analytics} from '@/services/analytics/Analytics';
import type {PlacementStackParams} from '@/services/navigation/routes';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {BatteryWrapper} from '../../sensor/BatteryWrapper';
import {logCorruptedAsset} from '../assetError/logCorruptedAsset';
import {useInterruption} from '../useInterruption';
import {useWorkout} from '../useWorkout';
import {findPlacement} from './findPlacement';

const STRAP_COLORS: Record<StrapColor, string> = {
  black: colors.black,
  gray: colors.grey,
  blue: colors.blue,
};

/** Shows where on the body the sensor goes for the next exercise, and with which strap. */
export const SensorPlacement = withStores(function SensorPlacement({store}: StoreProps) {
  const {carePlanStore, userStore, automationMode} = store;
  const {isConnected} = useTavo();
  const hasPictureRoom = useHasPictureRoom();
  const isFocused = useIsFocused();
  const {goOn} = useWorkout();
  const {params} = useRoute<RouteProp<PlacementStackParams, 'SensorPlacement'>>();
  const placement = params?.placement ?? '';
  const found = findPlacement(placement);
  useInterruption();

  const isMissing = !found && Boolean(carePlanStore.carePlan && carePlanStore.playlist);
  const reportMissing = useEffectEvent(() => {
    const asset = {type: 'json', link: placement};
    logCorruptedAsset(LogSeverity.WARN, carePlanStore, {id: placement, name: placement}, asset);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each unknown place is reported
  useEffect(() => {
    if (isMissing) {
      reportMissing();
    }
  }, [isMissing, placement]);

  const isLeaving = useRef(false);
  /** Only the first tap counts: the next page takes a moment. */
  const leave = (event: string, choose: () => void) => {
    if (isLeaving.current) {
      return;
    }
    isLeaving.current = true;
    void Analytics.sendEvent(event, {[AnalyticProperties.placement]: placement});
    choose();
    goOn();
  };
  const startExercising = () =>
    leave(AnalyticEvents.playlist_start_exercising_tapped, () =>
      carePlanStore.setPlacement(placement),
    );
  const goWithoutSensor = () =>
    leave(AnalyticEvents.exercise_without_sensor_tapped, () =>
      userStore.setIsExercisingWithSensor(false),
    );

  return (
    <BatteryWrapper
      isConnected={isConnected || automationMode}
      isFocused={isFocused}
      screenName={AnalyticScreens.sensorPlacement}
      withoutSensorPressed={goWithoutSensor}
    >
      <FootedPage
        contentStyle={[styles.content, !hasPictureRoom && styles.wordsFirst]}
        foot={
          <>
            <Button
              onPress={startExercising}
              testID={automationIDs.sensorPlacementButton}
              testIDTitle={automationIDs.sensorPlacementButtonTitle}
              triggerAnalytics={false}
            >
              start_exercising
            </Button>
            <Button
              mode="text"
              onPress={goWithoutSensor}
              testIDTitle={automationIDs.sensorPlacementTextButtonTitle}
              triggerAnalytics={false}
            >
              exercise_without_sensor
            </Button>
          </>
        }
      >
        <View style={styles.picture}>
          {found && (
            <AnimationSingle
              source={found.animation}
              style={[StyleSheet.absoluteFill, found.isLeft && styles.mirrored]}
              testID={automationIDs.sensorPlacementAnimation}
            />
          )}
        </View>
        <View style={styles.texts}>
          {found && (
            <>
              <View style={styles.strap}>
                <SvgView
                  svg={<icons.IconStrap color={STRAP_COLORS[found.info.strapColor]} />}
                  testID={automationIDs.sensorPlacementStrapIcon}
                />
                <Text style={styles.subtitle} testID={automationIDs.sensorPlacementSubtitle}>
                  {found.info.subtitle}
                </Text>
              </View>
              <Text
                accessibilityRole="header"
                style={styles.title}
                testID={automationIDs.sensorPlacementTitle}
              >
                {found.info.title}
              </Text>
            </>
          )}
        </View>
      </FootedPage>
    </BatteryWrapper>
  );
});

const styles = StyleSheet.create({
  content: {padding: 24, paddingBottom: 0},
  // Else the button would hide where the sensor goes.
  wordsFirst: {flexDirection: 'column-reverse'},
  picture: {flexGrow: 1, minHeight: 130},
  mirrored: {transform: [{scaleX: -1}]},
  texts: {gap: 12, marginVertical: 12},
  strap: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 12},
  subtitle: {...typography.body_medium.DarkGreyMedium, flexShrink: 1},
  title: {...typography.subtitle.DarkSemiBold, textAlign: 'center'},
});
