/** Sums up what the sensor measures. It gets no measurements yet. */
export class IntervalsManager {
  /** Renews the dates that measurements are counted under; they are wrong once the day has changed. */
  readonly generateTimeStamps = (): void => {};
}
