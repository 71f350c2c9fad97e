import {useFocusEffect, useIsFocused} from '@react-navigation/native';
import {observer} from 'mobx-react-lite';
import {type ReactNode, useCallback, useEffect, useState} from 'react';
import {DISCOVERY_URL} from '@/constants/urls';
import {usePrefetchWebview} from '@/hooks/usePrefetchWebview';
import {DevTools} from '@/screens/qa/DevTools';
import {AudioService} from '@/services/audio/AudioService';
import {MobileDevice} from '@/services/phone/MobileDevice';
import type {RootStore} from '@/stores/RootStore';
import {unawaited} from '@/utils/unawaited';
import {PlanRefresh} from './PlanRefresh';
import {useIsWorkoutOpen} from './useIsWorkoutOpen';

interface MSKHomeWrapperProps {
  store: RootStore;
  isOnline: boolean;
  /** A playlist is being shown as done, or the whole plan is finished. */
  isPlaylistFinished: boolean;
  children: ReactNode;
}

/** Wraps the Home tab of the exercise programs and keeps the plan fresh. */
export const MSKHomeWrapper = observer(function MSKHomeWrapper({
  store: {carePlanStore, language, qaMode},
  isOnline,
  isPlaylistFinished,
  children,
}: MSKHomeWrapperProps) {
  const discoverPage = usePrefetchWebview(DISCOVERY_URL);

  // A workout keeps the screen on and other apps silent. Back on the Home tab the phone is free again.
  useFocusEffect(
    useCallback(() => {
      MobileDevice.setIdleTimer(false);
      unawaited('Unloading the sounds of the workout', AudioService.unloadAudio());
    }, []),
  );

  const isFocused = useIsFocused();
  const isWorkoutOpen = useIsWorkoutOpen();
  const isWaiting = isFocused && !(carePlanStore.playlist && carePlanStore.carePlan);
  useEffect(() => carePlanStore.setWorkoutOpen(isWorkoutOpen), [carePlanStore, isWorkoutOpen]);

  const {isOutdated} = carePlanStore;
  const [planRefresh] = useState(() => new PlanRefresh(carePlanStore.refreshCPAndPL));
  useEffect(() => {
    planRefresh.update({
      isOnline,
      isFinished: isPlaylistFinished,
      language,
      isWorkoutOpen,
      isOutdated,
      isWaiting,
    });
  }, [planRefresh, isOnline, isPlaylistFinished, language, isWorkoutOpen, isOutdated, isWaiting]);
  useEffect(() => () => planRefresh.stop(), [planRefresh]);

  return (
    <>
      <DevTools carePlanStore={carePlanStore} isOnline={isOnline} qaMode={qaMode} />
      {children}
      {discoverPage}
    </>
  );
});
