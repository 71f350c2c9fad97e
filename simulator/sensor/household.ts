import {SimulatedSensor} from './SimulatedSensor.ts';

/** The sensors that phones in the browser meet. The first one is Bianca's. */
export const createHousehold = (): SimulatedSensor[] => [
  new SimulatedSensor({macAddress: '02:00:00:00:00:01'}),
  new SimulatedSensor({
    name: 'OrvelloTAVOS',
    macAddress: '02:00:00:00:00:11',
    firmware: 'B 2.6.7',
    isCalibrated: false,
    place: 'away',
  }),
];
