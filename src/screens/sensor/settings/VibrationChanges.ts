import {VIBRATION_INDEX} from '@/device/sensorSettings';
import type {TavoDevice} from '@/device/TavoDevice';
import {TavoDeviceSettings} from '@/device/TavoDeviceSettings';
import {session} from '@/services/session';
import type {UserStore} from '@/stores/user/UserStore';
import {unawaited} from '@/utils/unawaited';

const SETTINGS = {
  strength: {
    index: VIBRATION_INDEX.strength,
    field: 'vibStrength',
    write: ({settings}: TavoDevice, value: number) => settings.setStrength(value),
  },
  pattern: {
    index: VIBRATION_INDEX.pattern,
    field: 'vibPattern',
    write: ({settings}: TavoDevice, value: number) => settings.setPattern(value),
  },
} as const;
type Setting = keyof typeof SETTINGS;

/**
 * The screens show the vibration as the user's record has it. A change shows there at once; when the
 * sensor refuses the latest one, the record goes back to what the sensor does.
 */
export class VibrationChanges {
  private readonly latest = new Map<Setting, object>();

  constructor(private readonly userStore: Pick<UserStore, 'currentUser' | 'updateUserSetting'>) {}

  /** Without a sensor, the next posture training brings the change to it. */
  change(device: TavoDevice | undefined, setting: Setting, value: number): void {
    unawaited(`Changing the sensor's ${setting}`, this.changeBoth(device, setting, value));
  }

  private async changeBoth(
    device: TavoDevice | undefined,
    setting: Setting,
    value: number,
  ): Promise<void> {
    const {index, field, write} = SETTINGS[setting];
    const change = {};
    this.latest.set(setting, change);
    const isSameSession = session.track();
    const before = this.userStore.currentUser?.postureSettings?.freestyleSettings[index];
    unawaited(`Saving the ${setting}`, this.userStore.updateUserSetting(index, value));
    try {
      await (device ? write(device, value) : TavoDeviceSettings.changeStored(index, value));
    } catch (error) {
      const kept = device?.settings.freeStyle?.[field] ?? before;
      if (kept !== undefined && this.latest.get(setting) === change && isSameSession()) {
        await this.userStore.updateUserSetting(index, kept);
      }
      throw error;
    }
  }
}
