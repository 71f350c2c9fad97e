import type {ReactElement} from 'react';
import type {StartingPoint} from '@/constants/connectionFlowConstants';
import type {RootStore} from '@/stores/RootStore';

export interface BatteryDialogResult {
  hasLowBattery: boolean;
  connectedWithBattery: boolean;
  /** To be drawn by the screen; shows itself when it is needed. */
  batteryDialog: ReactElement | null;
  withoutSensorPressed: boolean;
  closeLowBattPressed: boolean;
  continueAnywayPressed: boolean;
}

/** Asks to charge a weak sensor before it is used. No page uses one yet, so it never has to. */
export const useBatteryDialog = (
  _store: RootStore,
  isConnected: boolean,
  _screenName: string,
  _isFocused: boolean,
  _startingPoint?: StartingPoint,
): BatteryDialogResult => ({
  hasLowBattery: false,
  connectedWithBattery: isConnected,
  batteryDialog: null,
  withoutSensorPressed: false,
  closeLowBattPressed: false,
  continueAnywayPressed: false,
});
