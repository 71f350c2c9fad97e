import {simulatedPhone} from './simulatedPhone';

export interface SdkCall {
  call: string;
  args: unknown[];
}

const KEPT_CALLS = 500;

/** Stands in for an outside service's SDK: remembers what the app told it, and tells the control panel. */
export class SimulatedSdk {
  calls: SdkCall[] = [];

  constructor(private readonly name: string) {}

  record(call: string, ...args: unknown[]): void {
    this.calls = [...this.calls.slice(1 - KEPT_CALLS), {call, args}];
    if (typeof document === 'undefined') {
      return;
    }
    fetch(`${simulatedPhone.worldUrl}/sdk/${this.name}`, {
      method: 'POST',
      headers: {'Content-Type': 'application/json'},
      body: JSON.stringify({call, args}),
    }).catch(() => {
      // Without the simulator nobody is watching.
    });
  }
}
