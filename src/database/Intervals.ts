/** What the sensor measured, moment by moment. Nothing is recorded yet, so nothing grows old. */
export class Intervals {
  deleteOldIntervals(): void {}
}
