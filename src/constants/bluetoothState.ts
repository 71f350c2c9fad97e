/** State of the phone's Bluetooth adapter; the log reports the member's name. */
export enum BluetoothState {
  On = 0,
  Off = 1,
  Unknown = 2,
}
