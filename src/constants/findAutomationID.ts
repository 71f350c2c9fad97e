import {automationIDs} from './automationIDs';

/** For a key that is put together while the app runs: a control without an entry has no identifier. */
export function findAutomationID(key: string): string | undefined {
  const identifiers: Record<string, string | undefined> = automationIDs;
  return identifiers[key];
}
