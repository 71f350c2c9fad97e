import {type BuildSettings, settings} from '@/platform/settings';

/** Whether an outside service can be used in this build. One that can't says so on the console. */
export function hasSetting(name: keyof BuildSettings, service: string): boolean {
  if (settings[name]) {
    return true;
  }
  console.info(`${service} is off: ${name} is not set`);
  return false;
}
