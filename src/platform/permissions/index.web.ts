import {SimulatedDisk} from '../simulatedDisk';
import {simulatedPhone} from '../simulatedPhone';
import type {Permission, PermissionResult, Permissions} from './types';

/** What the user was asked for, once. */
const asked = new SimulatedDisk('permissions', true);

const readAnswer = (): PermissionResult =>
  simulatedPhone.switches.grantsPermissions ? 'granted' : 'blocked';

/** Android asks for devices nearby once, whatever the app does with them. */
const getQuestion = (permission: Permission): Permission =>
  permission === 'bluetoothScan' ? 'bluetoothConnect' : permission;

export const permissions: Permissions = {
  check: async permission => (asked.read(getQuestion(permission)) ? readAnswer() : 'denied'),
  request: async permission => {
    asked.write(getQuestion(permission), 'asked');
    return readAnswer();
  },
  openSettings: async () => simulatedPhone.turn({openedLink: 'settings:app'}),
};
