import {SimulatedDisk} from '../simulatedDisk';
import {simulatedPhone} from '../simulatedPhone';
import type {PermissionResult, Permissions} from './types';

/** What the user was asked for, once. */
const asked = new SimulatedDisk('permissions');

const readAnswer = (): PermissionResult =>
  simulatedPhone.switches.grantsPermissions ? 'granted' : 'blocked';

export const permissions: Permissions = {
  check: async permission => (asked.read(permission) ? readAnswer() : 'denied'),
  request: async permission => {
    asked.write(permission, 'asked');
    return readAnswer();
  },
  openSettings: async () => simulatedPhone.turn({openedLink: 'settings:app'}),
};
