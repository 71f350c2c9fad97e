export interface Phone {
  readonly os: 'android' | 'ios';
  readonly systemVersion: string;
  /** The app's own version, for example "1.4.0". */
  readonly appVersion: string;
  readonly buildNumber: string;
  readonly model: string;
  readonly id: string;
  /** The language that the phone is set to, for example "es-MX". */
  readonly language: string;
  getManufacturer(): Promise<string>;
  /** What its owner calls the phone, as far as the system tells. */
  getName(): Promise<string>;
  /** Android only; iOS gives the same address for every phone. */
  getMacAddress(): Promise<string>;
  isAirplaneMode(): Promise<boolean>;
}
