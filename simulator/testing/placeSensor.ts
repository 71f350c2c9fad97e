import {simulatedRadio} from '@/platform/simulatedRadio';
import {PhoneRadio} from '../sensor/PhoneRadio';
import {type SensorSetup, SimulatedSensor} from '../sensor/SimulatedSensor';
import {frozenApp} from './FrozenApp';
import {testWorld} from './testWorld';

const {surroundings} = testWorld;

simulatedRadio.source = frozenApp.holdRadio(tell => new PhoneRadio(surroundings, tell));

// Each test of a file that has sensors begins without any.
beforeEach(() => surroundings.clear());

/** Puts a sensor near the test's phone: in use, upright, charged, unless the test wants another one. */
export const placeSensor = (setup?: SensorSetup): SimulatedSensor => {
  const sensor = new SimulatedSensor(setup);
  surroundings.add(sensor);
  return sensor;
};
