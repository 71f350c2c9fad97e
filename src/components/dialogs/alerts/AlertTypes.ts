/**
 * Selects an alert's colours; Success is 0, so compare with members instead of testing for truth.
 */
export enum AlertTypes {
  Success,
  Error,
  Default,
  Info,
}
