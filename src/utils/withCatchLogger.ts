import {getErrorMessage} from './getErrorMessage';
import {failures} from './reportFailure';

/**
 * Wraps an asynchronous method whose outcome nobody waits for: a failure is logged, and written to the
 * console behind the given message.
 */
export const withCatchLogger =
  (message: string) =>
  <This, Args extends unknown[]>(method: (this: This, ...args: Args) => Promise<unknown>) =>
    async function (this: This, ...args: Args): Promise<void> {
      try {
        await method.apply(this, args);
      } catch (error) {
        console.log(`${message}: ${getErrorMessage(error)}`);
        failures.tell({action: message, error});
      }
    };
