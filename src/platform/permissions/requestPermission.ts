import {permissions} from '@/platform/permissions';
import type {Permission, PermissionResult} from './types';

/** A question that the system has lost counts as refused. The next check asks again. */
export const requestPermission = (permission: Permission): Promise<PermissionResult> =>
  permissions.request(permission).catch(() => 'denied');
