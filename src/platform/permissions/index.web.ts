import {askThroughSystem} from '../appState/askThroughSystem';
import {simulatedPhone} from '../simulatedPhone';
import {askOnce, wasAsked} from '../simulatedQuestions';
import type {Permission, PermissionResult, Permissions} from './types';

const toResult = (isGranted: boolean): PermissionResult => (isGranted ? 'granted' : 'blocked');

/** Android asks for devices nearby once, whatever the app does with them. */
const getQuestion = (permission: Permission): Permission =>
  permission === 'bluetoothScan' ? 'bluetoothConnect' : permission;

export const permissions: Permissions = {
  check: async permission =>
    wasAsked(getQuestion(permission))
      ? toResult(simulatedPhone.switches.grantsPermissions)
      : 'denied',
  request: async permission =>
    toResult(await askThroughSystem(() => askOnce(getQuestion(permission)))),
  openSettings: async () => simulatedPhone.turn({openedLink: 'settings:app'}),
};
