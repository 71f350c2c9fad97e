/** What a connected sensor is used for. LAST keeps the mode it is in. */
export enum ConnectionMode {
  LAST,
  POSTURE,
  MSK,
}

/** What the sensor says about its charger. */
export enum ChargingState {
  disconnected,
  connectedNotFinished,
  connectedFinished,
}
