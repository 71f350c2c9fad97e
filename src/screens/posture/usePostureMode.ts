import {useFocusEffect} from '@react-navigation/native';
import {useCallback} from 'react';
import {ConnectionMode} from '@/device/sensorCodes';
import type {TavoDevice} from '@/device/TavoDevice';
import {unawaited} from '@/utils/unawaited';

/** While the screen is on show, the sensor measures posture; it may come from an exercise. */
export const usePostureMode = (sensor: TavoDevice | undefined): void =>
  useFocusEffect(
    useCallback(
      () => unawaited('Switching to posture mode', sensor?.setMode(ConnectionMode.POSTURE)),
      [sensor],
    ),
  );
