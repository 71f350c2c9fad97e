import {observer} from 'mobx-react-lite';
import {type ReactNode, useEffect, useState} from 'react';
import {Animated, Easing, StyleSheet, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import type {Drawing} from '@/components/icons/Drawing';
import {sensorBadges} from '@/components/icons/sensorBadges';
import {automationIDs} from '@/constants/automationIDs';
import {useIsInFront} from '@/hooks/useIsInFront';
import {SensorState, useTavo} from '@/hooks/useTavo';
import type {TextKey} from '@/i18n/i18n';
import {useTranslation} from '@/i18n/useTranslation';
import {BatteryIndicator} from './BatteryIndicator';

/** The sensor's state and battery as an icon. Users without a sensor get an empty box of the same size. */
export const Sensor = observer(function Sensor({isZNTSensorless}: {isZNTSensorless?: boolean}) {
  const {t} = useTranslation();
  const {tavoDeviceState, currentDeviceBatteryLevel} = useTavo();
  if (isZNTSensorless) {
    return <View style={styles.noSensor} />;
  }
  const badgeID = `${automationIDs.sensorIcon}_${tavoDeviceState}`;
  const drawBadge = (Badge: Drawing, name: TextKey) => (
    <SvgView accessible accessibilityLabel={t(name)} svg={<Badge />} testID={badgeID} />
  );
  switch (tavoDeviceState) {
    case SensorState.SEARCHING:
      return (
        <Blinking>{drawBadge(sensorBadges.IconSensorSearching, 'searching_your_sensor')}</Blinking>
      );
    case SensorState.DISCONNECTED:
      return drawBadge(sensorBadges.IconSensorDisconnected, 'sensor_is_disconnected');
    case SensorState.DFU_UPDATE:
      return drawBadge(sensorBadges.IconDfuUpdate, 'updating_tavo_title');
    default:
      return (
        <BatteryIndicator
          currentDeviceBatteryLevel={currentDeviceBatteryLevel}
          sensorState={tavoDeviceState}
          svgTestID={badgeID}
        />
      );
  }
});

function Blinking({children}: {children: ReactNode}) {
  const [opacity] = useState(() => new Animated.Value(1));
  const isInFront = useIsInFront();
  useEffect(() => {
    if (!isInFront) {
      return;
    }
    const fadeTo = (toValue: number, duration: number) =>
      Animated.timing(opacity, {toValue, duration, easing: Easing.linear, useNativeDriver: true});
    const animation = Animated.loop(Animated.sequence([fadeTo(0, 200), fadeTo(1, 500)]));
    animation.start();
    return () => animation.stop();
  }, [opacity, isInFront]);
  return <Animated.View style={{opacity}}>{children}</Animated.View>;
}

const styles = StyleSheet.create({noSensor: {width: 24}});
